/*
 * Sends web requests in two styles: GET, PUT and POST run a routine and report through a callback,
 * while PostAsync is awaited. Both styles pass their request through ConfigureRequest, which sets
 * the timeout and hands over the headers waiting from SetHeader, and both dispose it at the end.
 * The callback methods return Success as soon as the routine is handed to the runner, so a failed
 * request shows only in the log and in the missing callback.
 */
using System.Text;

namespace Quennick;

/// <summary>The platform's older way to send requests. The developers' level tools still use it.</summary>
public static class Request
{
    const int QN_REQUEST_TIMEOUT = 3;

    /// <summary>
    /// Both styles share this store, and the first request to reach ConfigureRequest takes
    /// everything in it.
    /// </summary>
    static readonly OrderedDictionary<string, string> tempHeaders = [];

    /// <summary>For the next request alone.</summary>
    public static int SetHeader(string name, string value)
    {
        Assertion.Check(!string.IsNullOrEmpty(name), "Request.SetHeader name instance is null or empty");
        Assertion.Check(!string.IsNullOrEmpty(value), "Request.SetHeader value instance is null or empty");
        // Add throws if the name is already waiting, so a name can be set once per request. Names
        // differing only in case count as two here.
        tempHeaders.Add(name, value);
        return ZelqConstants.Success;
    }

    /// <param name="callback">Gets the body of any answer, also of an error status; it isn't called without an answer.</param>
    public static int GET(string url, Action<string>? callback)
    {
        ZelqLogger.Log($"Request.Get url : {url}");
        return Run(WaitForRequestGet(url, callback));
    }

    public static int PUT(string url, byte[] data, Action<string>? callback)
    {
        ZelqLogger.Log($"Request.Put url : {url}");
        ZelqLogger.Log($"Request.Put data : {data}");
        return Run(WaitForRequestPut(url, "PUT", data, callback));
    }

    /// <summary>
    /// Sends the same raw body as the shorter overload, but with the caller's verb, for instance
    /// "PATCH".
    /// </summary>
    public static int PUT(string url, string method, byte[] data, Action<string>? callback)
    {
        ZelqLogger.Log($"Request.Put({method}) url : {url}");
        ZelqLogger.Log($"Request.Put({method}) data : {data}");
        return Run(WaitForRequestPut(url, method, data, callback));
    }

    public static int POST(string url, Dictionary<string, string> form, Action<string>? callback)
    {
        ZelqLogger.Log($"Request.Post url : {url}");
        ZelqLogger.Log($"Request.Post form: {form}");
        return Run(WaitForRequestPost(url, form, callback));
    }

    public static async Task<string?> PostAsync(string url, Dictionary<string, string> form)
    {
        ZelqLogger.Log($"Request.PostAsync url : {url}");
        return await WaitForRequestPostAsync(url, form);
    }

    /// <param name="postData">JSON.</param>
    public static async Task<string?> PostAsync(string url, string postData)
    {
        ZelqLogger.Log($"Request.PostAsync url : {url}");
        return await WaitForRequestPostAsync(url, postData);
    }

    static int Run(IEnumerator routine)
    {
        TaskRunner.Instance.Run(routine);
        return ZelqConstants.Success;
    }

    static int ConfigureRequest(WebRequest www)
    {
        www.Timeout = QN_REQUEST_TIMEOUT;
        // Fail means only that no headers were waiting. The timeout is already set by then, and
        // both callers ignore the result.
        if (tempHeaders.Count == 0)
            return ZelqConstants.Fail;
        foreach (var (name, value) in tempHeaders)
            www.SetHeader(name, value);
        // Without this, the headers would go out again with the next request, and setting the same
        // name again would throw.
        tempHeaders.Clear();
        return ZelqConstants.Success;
    }

    static IEnumerator WaitForRequestGet(string url, Action<string>? callback) =>
        WaitFor(new("GET", url), "Request::GET success!", callback);

    static IEnumerator WaitForRequestPut(string url, string method, byte[] data, Action<string>? callback) =>
        WaitFor(WithBody(method, url, data, "application/octet-stream"), "Request::PUT success!", callback);

    static IEnumerator WaitForRequestPost(string url, Dictionary<string, string> form, Action<string>? callback) =>
        WaitFor(WithForm(url, form), "Form upload complete!", callback);

    /// <summary>
    /// The body of this iterator starts only when the runner first advances it. The request object
    /// is built before that, but the waiting headers are taken at that first step, not at the call
    /// of GET, PUT or POST.
    /// </summary>
    static IEnumerator WaitFor(WebRequest request, string doneText, Action<string>? callback)
    {
        using (request)
        {
            ConfigureRequest(request);
            request.Send().Forget();
            while (!request.IsDone)
                yield return null;

            // Tests the outcome and not Error, so an answer with status 404 still reaches the
            // callback with its body.
            if (request.Outcome == WebOutcome.ConnectionError)
            {
                ZelqLogger.LogWarning(request.Error);
                yield break;
            }
            ZelqLogger.Log(doneText);
            Platform.SafeCallback(callback, request.Text);
        }
    }

    static Task<string?> WaitForRequestPostAsync(string url, Dictionary<string, string> form) =>
        WaitForRequestPostAsyncInternal(WithForm(url, form));

    static Task<string?> WaitForRequestPostAsync(string url, string jsonStr) =>
        WaitForRequestPostAsyncInternal(WithBody("POST", url, Encoding.UTF8.GetBytes(jsonStr), "application/json"));

    static async Task<string?> WaitForRequestPostAsyncInternal(WebRequest request)
    {
        // The text has to be read inside this block, because the request is disposed on leaving
        // it.
        using (request)
        {
            // An async method runs on the spot up to its first await, so the waiting headers are
            // taken before PostAsync hands back its task.
            ConfigureRequest(request);
            EngineLog.Info("<color=red>send</color>");
            await request.Send();
            EngineLog.Info("<color=red>sended</color>");
            // Unlike the callback path, any text in Error counts as failure here, and the caller
            // then gets an empty string instead of a body.
            if (request.Error is null)
                return request.Text;
            ZelqLogger.LogWarning(request.Error);
            return "";
        }
    }

    /// <summary>
    /// FormUrlEncodedContent escapes the fields and brings its own content type, so none is passed
    /// as in WithBody.
    /// </summary>
    static WebRequest WithForm(string url, Dictionary<string, string> form) => new("POST", url) { Body = new FormUrlEncodedContent(form) };

    static WebRequest WithBody(string method, string url, byte[] body, string contentType)
    {
        var request = new WebRequest(method, url);
        request.SetBody(body, contentType);
        return request;
    }
}
