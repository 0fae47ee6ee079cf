namespace Orbolo;

/// <summary>
/// What the server was asked to give or to take, noted before the request leaves. Its answer settles the note; if that is lost, or the game
/// is killed, the next answer does that shows what the server has booked.
/// <code>
/// using (OpenClaims.Open(Kind, id, rewards))
///     if (await Ask() is { } isAccepted &amp;&amp; OpenClaims.Settle(Kind, id) &amp;&amp; isAccepted)
///         Pay(rewards);
///
/// var unanswered = OpenClaims.Unanswered&lt;List&lt;RewardInfo>>(Kind);
/// var state = await Load();
/// foreach (var (id, rewards) in unanswered)
///     if (OpenClaims.Settle(Kind, id) &amp;&amp; state.HasBooked(id))
///         Pay(rewards);
/// </code>
/// Settle and pay inside <see cref="Preferences.Together"/>.
/// </summary>
[NonTryCatchable]
static class OpenClaims
{
    /// <summary>Their answers are on the way, and may be refusals.</summary>
    static readonly HashSet<string> awaited = [];

    /// <param name="what">All that it takes to settle the claim after a restart.</param>
    /// <returns>Until it is disposed, the claim doesn't count as unanswered.</returns>
    public static IDisposable Open<T>(string kind, string id, T what)
    {
        var key = KeyOf(kind) + id;
        Preferences.SetText(key, JsonWrapper.Serialize(what));
        Preferences.Save();
        awaited.Add(key);
        return new Answer(key);
    }

    /// <summary>False when there is no such note, or no longer: a claim is paid once.</summary>
    public static bool Settle(string kind, string id)
    {
        var key = KeyOf(kind) + id;
        var isOpen = Preferences.Has(key);
        Preferences.Delete(key);
        Preferences.Save();
        return isOpen;
    }

    /// <summary>
    /// By their ids. Read them before you ask for the truth: an answer that was on its way when a claim was made knows nothing of it.
    /// </summary>
    public static Dictionary<string, T> Unanswered<T>(string kind)
    {
        var start = KeyOf(kind);
        var claims = new Dictionary<string, T>();
        foreach (var key in Preferences.Keys.Where(key => key.StartsWith(start, StringComparison.Ordinal) && !awaited.Contains(key)))
            if (JsonWrapper.Deserialize<T>(Preferences.GetText(key)) is { } what)
                claims[key[start.Length..]] = what;
        return claims;
    }

    static string KeyOf(string kind) => $"OPEN_CLAIM_{TrovaneHelper.UserId}_{kind}_";

    sealed class Answer(string key) : IDisposable
    {
        public void Dispose() => awaited.Remove(key);
    }
}
