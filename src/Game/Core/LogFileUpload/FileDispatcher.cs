namespace ZelqPlatform.Diagnostics;

/// <summary>Sends log files, each in a request of its own and all at once.</summary>
public sealed class FileDispatcher
{
    readonly Component holder;

    public FileDispatcher(Component? holder) =>
        this.holder = holder.Live()
        ?? throw new NullReferenceException("FileDispatcher needs an engine component to run the upload routine.");

    /// <param name="endCall">Gets the outcome of each request and its error text, which is null when all went well.</param>
    public int Dispatch(string url, string[] filePaths, Action<WebOutcome, string?>? endCall)
    {
        foreach (var path in filePaths)
            holder.StartRoutine(Upload(url, path, (outcome, error) => endCall?.Invoke(outcome, error)));
        return ZelqConstants.Success;
    }

    [NonTryCatchable]
    static IEnumerator Upload(string url, string path, Action<WebOutcome, string?> endCall)
    {
        var name = Path.GetFileName(path);
        var file = new ByteArrayContent(File.ReadAllBytes(path));
        file.Headers.ContentType = new("application/zip");

        using var request = new WebRequest("POST", url)
        {
            Body = new MultipartFormDataContent { { file, "file", name }, { new StringContent(name.Split('_')[1]), "username" } },
        };
        EngineLog.Info($"Send : zip file ({name})");
        yield return request.Send();

        if (request.Outcome == WebOutcome.Success)
            EngineLog.Info($"File upload complete! (Response : {(request.Text is "" ? "0" : request.Text)})");
        else
            EngineLog.Error(request.Error ?? "");
        endCall(request.Outcome, request.Error);
    }
}
