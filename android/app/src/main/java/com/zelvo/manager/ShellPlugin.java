package com.zelvo.manager;

import android.content.Intent;
import android.net.Uri;
import android.provider.Settings;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.net.CookieHandler;
import java.util.Base64;
import java.util.HashMap;
import java.util.Map;
import java.util.concurrent.ExecutorService;
import java.util.concurrent.Executors;

/** What the app needs of Android beyond the plugins from the registry. */
@CapacitorPlugin(name = "Shell")
public class ShellPlugin extends Plugin {

    /** Capacitor's own thread runs the calls of all plugins one after the other. */
    private final ExecutorService requests = Executors.newCachedThreadPool();

    private AppPackage update;

    @Override
    public void load() {
        update = new AppPackage(getContext());
        // Capacitor's default would put the servers' cookies into the web view.
        CookieHandler.setDefault(null);
    }

    @PluginMethod
    public void openSettings(PluginCall call) {
        Uri app = Uri.fromParts("package", getContext().getPackageName(), null);
        getActivity().startActivity(new Intent(Settings.ACTION_APPLICATION_DETAILS_SETTINGS, app));
        call.resolve();
    }

    /** The switch in the system's settings, which needs no permission, unlike the adapter itself. */
    @PluginMethod
    public void isBluetoothOn(PluginCall call) {
        JSObject result = new JSObject();
        result.put("on", Settings.Global.getInt(getContext().getContentResolver(), Settings.Global.BLUETOOTH_ON, 0) != 0);
        call.resolve(result);
    }

    /** The build puts this text into the app when it finds a google-services.json. */
    @PluginMethod
    public void hasPushService(PluginCall call) {
        int id = getContext().getResources().getIdentifier("google_app_id", "string", getContext().getPackageName());
        JSObject result = new JSObject();
        result.put("available", id != 0);
        call.resolve(result);
    }

    @PluginMethod
    public void downloadPackage(PluginCall call) {
        requests.execute(() -> {
            try {
                JSObject result = new JSObject();
                result.put("status", update.download(call.getString("address"), percent -> {
                    JSObject report = new JSObject();
                    report.put("percent", percent);
                    notifyListeners("downloadProgress", report);
                }));
                call.resolve(result);
            } catch (Exception e) {
                call.reject(e.getClass().getSimpleName());
            }
        });
    }

    @PluginMethod
    public void stopDownload(PluginCall call) {
        update.stop();
        call.resolve();
    }

    @PluginMethod
    public void installPackage(PluginCall call) {
        requests.execute(() -> {
            try {
                update.install(installed -> {
                    if (installed) {
                        call.resolve();
                    } else {
                        call.reject("Not installed");
                    }
                });
            } catch (Exception e) {
                call.reject(e.getClass().getSimpleName());
            }
        });
    }

    /** A request of the web view, whose own would be cross-origin. */
    @PluginMethod
    public void request(PluginCall call) {
        requests.execute(() -> {
            try {
                JSObject given = call.getObject("headers");
                Map<String, String> headers = new HashMap<>();
                given.keys().forEachRemaining(name -> headers.put(name, given.getString(name)));
                String body = call.getString("body");

                JSObject result = new JSObject();
                result.put("text", HttpExchange.send(
                    call.getString("method"),
                    call.getString("address"),
                    headers,
                    body == null ? null : Base64.getDecoder().decode(body)
                ));
                call.resolve(result);
            } catch (Exception e) {
                // The exception's own text may hold the address.
                call.reject("No answer", e.getClass().getSimpleName());
            }
        });
    }
}
