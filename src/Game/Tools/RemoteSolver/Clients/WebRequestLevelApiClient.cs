namespace ZelqPlatform.RemoteSolver;

/// <summary>A request that ended without an answer, or with an error status.</summary>
public sealed class WebRequestException(WebRequest request) : Exception($"{request.Error}\n{request.Text}".TrimEnd())
{
    public long ResponseCode { get; } = request.Status;
    public string? Error { get; } = request.Error;
    public string Text { get; } = request.Text;
}

/// <summary>
/// Fetches through the engine and answers the whole reply. An error status arrives as status 0, with the real one in the
/// <see cref="WebRequestException"/> inside.
/// </summary>
[NonTryCatchable]
public sealed class WebRequestLevelApiClient : ILevelApiClient
{
    public async Task<string> FetchLevelAsync(string repoId, string branch, string levelNumber,
        CancellationToken cancellationToken = default)
    {
        LevelRequest.Require(repoId);
        try
        {
            using var request = new WebRequest("GET",
                LevelRequest.Url(repoId, branch, levelNumber)) { Timeout = LevelRequest._timeoutSeconds };
            await request.Send().Until(cancellationToken);
            if (request.Outcome != WebOutcome.Success)
                throw new WebRequestException(request);
            return LevelRequest.NotEmpty(request.Text, request.Status, repoId);
        }
        catch (Exception exception) when (LevelRequest.IsUnexpected(exception, cancellationToken))
        {
            throw LevelRequest.Unexpected(exception, repoId);
        }
    }
}
