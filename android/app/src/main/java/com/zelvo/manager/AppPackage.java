package com.zelvo.manager;

import android.app.PendingIntent;
import android.content.BroadcastReceiver;
import android.content.Context;
import android.content.Intent;
import android.content.IntentFilter;
import android.content.pm.PackageInstaller;
import android.os.Build;
import androidx.core.content.ContextCompat;
import java.io.File;
import java.io.FileInputStream;
import java.io.FileOutputStream;
import java.io.IOException;
import java.io.InputStream;
import java.io.OutputStream;
import java.net.URL;
import java.util.function.Consumer;
import java.util.function.IntConsumer;
import javax.net.ssl.HttpsURLConnection;

/** A newer version of the app itself. */
final class AppPackage {

    private static final int PATIENCE = 60_000;
    private static final String ANSWER = "com.zelvo.manager.INSTALLED";

    private final Context context;
    private final File file;
    private volatile HttpsURLConnection running;

    AppPackage(Context context) {
        this.context = context;
        this.file = new File(context.getCacheDir(), "update.apk");
    }

    /** Returns the status of the answer, and keeps the package when it is 200. Redirects never leave HTTPS. */
    int download(String address, IntConsumer progress) throws IOException {
        stop();
        HttpsURLConnection connection = (HttpsURLConnection) new URL(address).openConnection();
        running = connection;
        connection.setConnectTimeout(PATIENCE);
        connection.setReadTimeout(PATIENCE);
        try {
            int status = connection.getResponseCode();
            if (status == 200) {
                try (InputStream source = connection.getInputStream(); OutputStream target = new FileOutputStream(file)) {
                    copy(source, target, connection.getContentLengthLong(), progress);
                }
            }
            return status;
        } finally {
            connection.disconnect();
        }
    }

    void stop() {
        if (running != null) {
            running.disconnect();
        }
    }

    private void copy(InputStream source, OutputStream target, long size, IntConsumer progress) throws IOException {
        byte[] part = new byte[65536];
        long done = 0;
        int told = -1;
        for (int length = source.read(part); length >= 0; length = source.read(part)) {
            target.write(part, 0, length);
            done += length;
            int percent = size > 0 ? (int) (done * 100 / size) : told;
            if (percent != told) {
                told = percent;
                progress.accept(percent);
            }
        }
    }

    /** The system takes only a package of this app with this app's signature. `done` hears whether it is installed. */
    void install(Consumer<Boolean> done) throws IOException {
        PackageInstaller installer = context.getPackageManager().getPackageInstaller();
        PackageInstaller.SessionParams params = new PackageInstaller.SessionParams(PackageInstaller.SessionParams.MODE_FULL_INSTALL);
        params.setAppPackageName(context.getPackageName());
        int id = installer.createSession(params);

        try (PackageInstaller.Session session = installer.openSession(id)) {
            try (InputStream source = new FileInputStream(file); OutputStream target = session.openWrite("app", 0, file.length())) {
                copy(source, target, 0, percent -> {});
                session.fsync(target);
            }
            file.delete();
            listen(ANSWER + id, done);
            int flags = PendingIntent.FLAG_UPDATE_CURRENT | (Build.VERSION.SDK_INT >= 31 ? PendingIntent.FLAG_MUTABLE : 0);
            Intent answer = new Intent(ANSWER + id).setPackage(context.getPackageName());
            session.commit(PendingIntent.getBroadcast(context, id, answer, flags).getIntentSender());
        }
    }

    private void listen(String action, Consumer<Boolean> done) {
        BroadcastReceiver receiver = new BroadcastReceiver() {
            @Override
            public void onReceive(Context receiving, Intent answer) {
                int status = answer.getIntExtra(PackageInstaller.EXTRA_STATUS, PackageInstaller.STATUS_FAILURE);
                if (status == PackageInstaller.STATUS_PENDING_USER_ACTION) {
                    Intent question = answer.getParcelableExtra(Intent.EXTRA_INTENT);
                    context.startActivity(question.addFlags(Intent.FLAG_ACTIVITY_NEW_TASK));
                    return;
                }
                context.unregisterReceiver(this);
                done.accept(status == PackageInstaller.STATUS_SUCCESS);
            }
        };
        ContextCompat.registerReceiver(context, receiver, new IntentFilter(action), ContextCompat.RECEIVER_NOT_EXPORTED);
    }
}
