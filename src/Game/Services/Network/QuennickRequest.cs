namespace Quennick;

/// <summary>One GET to a small service outside the account's back end. A request that fails answers with an empty text.</summary>
public static class QuennickRequest
{
    const int QN_REQUEST_TIMEOUT = 3;

    /// <summary>Sends the parameters encrypted and decrypts the reply; null when that doesn't work.</summary>
    /// <param name="url">Ends with the name of the query's parameter, such as "?data=".</param>
    public static async Task<string?> GetAsync(string url, IReadOnlyDictionary<string, string>? parameter)
    {
        Announce(url);
        Assertion.Check(parameter is not null, "QuennickRequest.GetAsync parameter instance is null");
        return await WaitForRequestGet(url + GetParameter(parameter));
    }

    public static async Task<string?> GetAsyncWithoutEncrypt(string url)
    {
        Announce(url);
        return await WaitForRequestGetWithoutEncrypt(url);
    }

    static void Announce(string url)
    {
        ZelqLogger.Log($"QuennickRequest.Get url : {url}");
        Assertion.Check(!string.IsNullOrEmpty(url), "QuennickRequest.GetAsync url instance is null or empty");
    }

    static string? GetParameter(IReadOnlyDictionary<string, string>? dictionary)
    {
        Assertion.Check(dictionary is not null, "QuennickRequest.GetParameter dictionary instance is null");
        if (dictionary is not { Count: > 0 })
            return "";

        var clock = new StopClock();
        var query = string.Join('&', dictionary.Select(pair => $"{pair.Key}={pair.Value}"));
        var escaped = Uri.EscapeDataString(Encryptor.Encrypt(query) ?? "");
        ZelqLogger.Log($"QuennickRequest.GetParameter: {TimeSpan.FromSeconds(clock.ElapsedSeconds)}");
        return escaped;
    }

    static async Task<string?> WaitForRequestGet(string url) => await Fetch(url) is { } body ? DecryptResponse(body) : "";

    static async Task<string?> WaitForRequestGetWithoutEncrypt(string url) => await Fetch(url) ?? "";

    /// <summary>The body; null for a request that failed.</summary>
    static async Task<string?> Fetch(string url)
    {
        Assertion.Check(!string.IsNullOrEmpty(url), "QuennickRequest.WaitForRequestGet url instance is null or empty");
        using var request = new WebRequest("GET", url) { Timeout = QN_REQUEST_TIMEOUT };
        await request.Send();
        if (request.Error is null)
            return request.Text;
        ZelqLogger.LogWarning(request.Error);
        return null;
    }

    static string? DecryptResponse(string responseText)
    {
        Assertion.Check(!string.IsNullOrEmpty(responseText), "QuennickRequest.DecryptResponse responseText is null or empty");
        var decrypted = Encryptor.Decrypt(responseText);
        ZelqLogger.Log($"QuennickRequest.decrypted : {decrypted}");
        return decrypted;
    }
}
