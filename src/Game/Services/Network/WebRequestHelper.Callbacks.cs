namespace ZelqModule.Network;

// The older forms: they answer with the request's id at once, and call back when it is over.
public static partial class WebRequestHelper
{
    public static int Head(string url, float timeout, HeadCallback? callback) =>
        Start(new WebRequest("HEAD", url), timeout, HeadersOf, callback is null ? null : callback.Invoke, null);

    public static int Get(string url, float timeout, GetCallback? callback, ProgressCallback? progressCallback) =>
        Start(new WebRequest("GET", url), timeout, TextOf, callback is null ? null : callback.Invoke, progressCallback);

    public static int Get(string url, float timeout, IWebRequestReceiver receiver) =>
        Get(url, timeout, receiver.ReceiveWebResponse, receiver.ProgressDownload);

    public static int Post(string url, string? data, float timeout, PostStringCallback? callback, ProgressCallback? progressCallback) =>
        Start(CreatePostRequest(url, BytesOf(data), new() { [CONTENT_TYPE] = TEXT_PLAIN }), timeout, TextOf, callback is null
            ? null
            : callback.Invoke, progressCallback);

    public static int Post(string url, string? data, float timeout, IWebRequestReceiver receiver) =>
        Post(url, data, timeout, receiver.ReceiveWebResponse, receiver.ProgressDownload);

    public static int Post(string url, byte[]? data, float timeout, PostBinaryCallback? callback, ProgressCallback? progressCallback) =>
        Start(CreatePostRequest(url, data, new() { [CONTENT_TYPE] = APP_OCTET_STREAM }), timeout, DataOf, callback is null
            ? null
            : callback.Invoke, progressCallback);

    public static int DownloadAssetBundle(string url, float timeout, AssetBundleCallback? callback, ProgressCallback? progressCallback) =>
        Start(new WebRequest("GET", url), timeout, BundleOf, callback is null ? null : callback.Invoke, progressCallback);

    /// <param name="hash">Which version is wanted. Nothing is kept from one download to the next, so it is always fetched.</param>
    public static int DownloadAssetBundle(
        string url, UInt128 hash, float timeout, AssetBundleCallback? callback, ProgressCallback? progressCallback) =>
        DownloadAssetBundle(url, timeout, callback, progressCallback);

    public static int DownloadAssetBundle(string url, float timeout, IAssetBundleDownloadReceiver receiver) =>
        DownloadAssetBundle(url, timeout, receiver.ReceiveDownload, receiver.ProgressDownload);

    public static int DownloadAssetBundle(string url, UInt128 hash, float timeout, IAssetBundleDownloadReceiver receiver) =>
        DownloadAssetBundle(url, hash, timeout, receiver.ReceiveDownload, receiver.ProgressDownload);

    static int Start<T>(WebRequest request, float timeout, Func<WebRequest, T> body,
        Action<WebRequestError, T?>? callback, ProgressCallback? progressCallback) where T : class
    {
        var reqId = ++nextReqId;
        CallBack(request, timeout, reqId, body, callback, progressCallback).Forget();
        return reqId;
    }

    static async Task CallBack<T>(WebRequest request, float timeout, int reqId, Func<WebRequest, T> body,
        Action<WebRequestError, T?>? callback, ProgressCallback? progressCallback) where T : class
    {
        using var released = request;
        var result = await WaitForRequest(new WebResult(request, progressCallback), timeout, reqId);
        if (callback is null || result.www is null)
            return;
        var (error, resp) = Outcome(result, body);
        callback(error, resp);
    }
}
