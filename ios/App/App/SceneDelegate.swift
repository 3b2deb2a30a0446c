import UIKit
import WebKit
import Capacitor

class SceneDelegate: UIResponder, UIWindowSceneDelegate {
    var window: UIWindow?

    func scene(_ scene: UIScene, willConnectTo session: UISceneSession, options connectionOptions: UIScene.ConnectionOptions) {
        guard let windowScene = scene as? UIWindowScene else { return }

        window = UIWindow(windowScene: windowScene)
        window?.rootViewController = BridgeViewController()
        window?.makeKeyAndVisible()

        SceneDelegateProxy.shared.scene(scene, willConnectTo: session, options: connectionOptions)
    }

    func scene(_ scene: UIScene, openURLContexts URLContexts: Set<UIOpenURLContext>) {
        SceneDelegateProxy.shared.scene(scene, openURLContexts: URLContexts)
    }

    func scene(_ scene: UIScene, continue userActivity: NSUserActivity) {
        SceneDelegateProxy.shared.scene(scene, continue: userActivity)
        // WeChat's answers come this way, and its plugin hears of them only by this name.
        NotificationCenter.default.post(name: Notification.Name("capacitorContinueUserActivity"), object: ["userActivity": userActivity])
    }
}

class BridgeViewController: CAPBridgeViewController {
    override func capacitorDidLoad() {
        bridge?.registerPluginInstance(ShellPlugin())
        keepFramesOut()
    }

    /// Capacitor takes calls to plugins from any page, also from one in a frame.
    private func keepFramesOut() {
        guard let messages = webView?.configuration.userContentController,
              let capacitor = webView?.navigationDelegate as? WKScriptMessageHandler else {
            assertionFailure("Capacitor takes its messages elsewhere")
            return
        }
        messages.removeScriptMessageHandler(forName: "bridge")
        messages.add(MainFrameMessages(receiver: capacitor), name: "bridge")
    }
}

class MainFrameMessages: NSObject, WKScriptMessageHandler {
    private let receiver: WKScriptMessageHandler

    init(receiver: WKScriptMessageHandler) {
        self.receiver = receiver
    }

    func userContentController(_ userContentController: WKUserContentController, didReceive message: WKScriptMessage) {
        if message.frameInfo.isMainFrame {
            receiver.userContentController(userContentController, didReceive: message)
        }
    }
}

/// What the app needs of iOS beyond the plugins from the registry.
@objc(ShellPlugin)
class ShellPlugin: CAPPlugin, CAPBridgedPlugin {
    let identifier = "ShellPlugin"
    let jsName = "Shell"
    let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "request", returnType: CAPPluginReturnPromise)
    ]

    private lazy var session: URLSession = {
        let settings = URLSessionConfiguration.ephemeral
        settings.httpCookieStorage = nil
        settings.urlCache = nil
        settings.timeoutIntervalForRequest = 60
        return URLSession(configuration: settings, delegate: self, delegateQueue: nil)
    }()

    /// A request of the web view, whose own would be cross-origin.
    @objc func request(_ call: CAPPluginCall) {
        guard let address = call.getString("address"), let url = URL(string: address) else {
            call.reject("Not an address")
            return
        }
        var request = URLRequest(url: url)
        request.httpMethod = call.getString("method")
        request.allHTTPHeaderFields = call.getObject("headers") as? [String: String]
        request.httpBody = call.getString("body").flatMap { Data(base64Encoded: $0) }

        session.dataTask(with: request) { data, _, error in
            if let error = error {
                // The error's own text may hold the address.
                call.reject("No answer", String((error as NSError).code))
            } else {
                call.resolve(["text": String(decoding: data ?? Data(), as: UTF8.self)])
            }
        }.resume()
    }
}

extension ShellPlugin: URLSessionTaskDelegate {
    /// iOS leaves the Authorization header out of every redirected request, browsers only on the way to another host.
    func urlSession(_ session: URLSession, task: URLSessionTask, willPerformHTTPRedirection response: HTTPURLResponse,
                    newRequest request: URLRequest, completionHandler: @escaping (URLRequest?) -> Void) {
        var next = request
        if let from = task.originalRequest, let old = from.url, let new = request.url,
           (old.scheme, old.host, old.port) == (new.scheme, new.host, new.port) {
            next.setValue(from.value(forHTTPHeaderField: "Authorization"), forHTTPHeaderField: "Authorization")
        }
        completionHandler(next)
    }
}
