/*
 * Turns the level server's JSON replies into results, in two ways. The parsers go through
 * ResponseText.Read and return a response object whose Success and ErrorMessage tell how it went,
 * so bad JSON does not throw. LevelDataExtractorFromResponse, used by HttpLevelApiClient, returns
 * the bare text and throws an ApiException when there is no data.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace ZelqPlatform.RemoteSolver;

/// <summary>A reply of the level server.</summary>
public sealed class ResponseSchema
{
    [JsonProperty("project_path")] public string? ProjectPath;
    [JsonProperty("ref")] public string? Branch;
    [JsonProperty("data")] public JToken? Data;
}

/// <summary>
/// Has no members; it limits which types an IResponseParser can return.
/// </summary>
public interface IParsedResponse;

public sealed class LevelResponse(bool success, string errorMessage, string? levelData) : IParsedResponse
{
    public readonly string? LevelData = levelData;

    public bool Success => success;
    public string ErrorMessage => errorMessage;
}

public sealed class LevelsResponse(bool success, string errorMessage, LevelsDataSchema[]? levelsData) : IParsedResponse
{
    public readonly LevelsDataSchema[]? LevelsData = levelsData;

    public bool Success => success;
    public string ErrorMessage => errorMessage;
}

/// <param name="key">The level's number.</param>
/// <param name="data">Its JSON.</param>
public sealed record LevelsDataSchema(string key, string data);

public interface IResponseParser<T> where T : class, IParsedResponse
{
    /// <summary>Null for an empty text.</summary>
    T? Parse(string? responseStream);
}

/// <summary>
/// Accepts a plain value as data, such as a string holding the level. An object or array is refused
/// with the same message as missing data.
/// </summary>
[NonTryCatchable]
public sealed class SingleLevelResponseParser : IResponseParser<LevelResponse>
{
    public LevelResponse? Parse(string? responseStream) => ResponseText.Read<LevelResponse>(
        responseStream,
        static data => data is JValue value ? new(true, "", value.ToString()) : null,
        static complaint => new(false, complaint, null));
}

/// <summary>
/// Makes one entry per property of data: {"12": {...}, "13": {...}} gives the keys "12" and "13",
/// each with its value as text.
/// </summary>
[NonTryCatchable]
public sealed class MultiLevelResponseParser : IResponseParser<LevelsResponse>
{
    public LevelsResponse? Parse(string? responseStream) => ResponseText.Read<LevelsResponse>(
        responseStream,
        static data =>
            new(true, "", (data as JObject)?.Properties()
                .Select(static level => new LevelsDataSchema(level.Name, level.Value.ToString())).ToArray()),
        static complaint => new(false, complaint, null));
}

/// <summary>
/// Empty text gives null and no response at all, while missing data or broken JSON gives a refused
/// one. The take function runs inside the try block, so its exceptions become refusals as well.
/// </summary>
[NonTryCatchable]
static class ResponseText
{
    /// <param name="take">Gets the member "data"; null when that won't do.</param>
    internal static T? Read<T>(string? text, Func<JToken, T?> take, Func<string, T> refuse) where T : class
    {
        if (string.IsNullOrEmpty(text))
            return null;
        try
        {
            return (JObject.Parse(text)["data"] is { } data ? take(data) : null) ?? refuse("Response does not contain 'data' object.");
        }
        catch (JsonReaderException exception)
        {
            return refuse("Invalid JSON format: " + exception.Message);
        }
        catch (Exception exception)
        {
            return refuse("Exception while parsing JSON: " + exception.Message);
        }
    }
}

/// <summary>
/// A missing field arrives as null and an explicit JSON null as a token of type Null, so both are
/// tested. A string loses its quotes, and an object such as {"a": 1} comes back compact as {"a":1}.
/// </summary>
[NonTryCatchable]
public sealed class LevelDataExtractorFromResponse
{
    /// <summary>The reply's "data": a text as it is, anything else as JSON.</summary>
    public string Extract(string payload) => Json.Default.Read<ResponseSchema>(payload)?.Data switch
    {
        null or { Type: JTokenType.Null } => throw new ApiException(0, "Data field is missing or null in the response."),
        { Type: JTokenType.String } text => text.ToString(),
        var value => value.ToString(Formatting.None),
    };
}
