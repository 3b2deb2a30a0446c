package com.zelvo.manager;

import java.io.ByteArrayOutputStream;
import java.io.IOException;
import java.io.InputStream;
import java.io.OutputStream;
import java.net.HttpURLConnection;
import java.net.ProtocolException;
import java.net.URL;
import java.util.Arrays;
import java.util.List;
import java.util.Map;
import java.util.TreeMap;

/** One request and the text of its answer. Android's own classes stay out, so that it also runs elsewhere. */
final class HttpExchange {

    private static final int PATIENCE = 60_000;
    private static final int MOST_REDIRECTS = 20;
    private static final List<Integer> REDIRECTS = Arrays.asList(301, 302, 303, 307, 308);

    private HttpExchange() {}

    /** Returns whatever the status is; throws when there is no answer. Redirects are followed as browsers do. */
    static String send(String method, String address, Map<String, String> headers, byte[] body) throws IOException {
        Map<String, String> sent = new TreeMap<>(String.CASE_INSENSITIVE_ORDER);
        sent.putAll(headers);
        URL url = new URL(address);

        for (int redirects = 0; redirects <= MOST_REDIRECTS; redirects++) {
            HttpURLConnection connection = open(method, url, sent, body);
            int status = connection.getResponseCode();
            String location = connection.getHeaderField("Location");
            if (location == null || !REDIRECTS.contains(status)) {
                return read(status < 400 ? connection.getInputStream() : connection.getErrorStream());
            }
            connection.disconnect();

            if (status == 303 || (status < 303 && method.equals("POST"))) {
                method = "GET";
                body = null;
                sent.remove("Content-Type");
            }
            URL next = new URL(url, location);
            if (!next.getProtocol().equals(url.getProtocol()) || !next.getAuthority().equals(url.getAuthority())) {
                sent.remove("Authorization");
            }
            url = next;
        }
        throw new ProtocolException("Too many redirects");
    }

    private static HttpURLConnection open(String method, URL url, Map<String, String> headers, byte[] body) throws IOException {
        HttpURLConnection connection = (HttpURLConnection) url.openConnection();
        connection.setRequestMethod(method);
        connection.setConnectTimeout(PATIENCE);
        connection.setReadTimeout(PATIENCE);
        connection.setInstanceFollowRedirects(false);
        headers.forEach(connection::setRequestProperty);
        if (body != null) {
            connection.setDoOutput(true);
            // Without a fixed length the system may send the same request again by itself, and book a sale twice.
            connection.setFixedLengthStreamingMode(body.length);
            try (OutputStream stream = connection.getOutputStream()) {
                stream.write(body);
            }
        }
        return connection;
    }

    /** An error without a body has no stream. */
    private static String read(InputStream stream) throws IOException {
        if (stream == null) {
            return "";
        }
        try (InputStream source = stream) {
            ByteArrayOutputStream text = new ByteArrayOutputStream();
            byte[] part = new byte[8192];
            for (int length = source.read(part); length >= 0; length = source.read(part)) {
                text.write(part, 0, length);
            }
            return text.toString("UTF-8");
        }
    }
}
