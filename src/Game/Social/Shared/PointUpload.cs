namespace Orbolo;

/// <summary>
/// Sends points that wait on the device to a service which adds whatever it is sent. What leaves is noted with the player's score
/// there: if the answer gets lost, his score tells at the next try whether the points have arrived.
/// </summary>
/// <param name="noteKey">Of the preferences.</param>
/// <param name="round">Names the player and the event.</param>
/// <param name="waiting">How many points wait now.</param>
/// <param name="consume">So many of them have arrived.</param>
[NonTryCatchable]
sealed class PointUpload(string noteKey, string round, Func<int> waiting, Action<int> consume)
{
    const char Separator = '\n';

    /// <summary>Goes on until no points wait, or one of the two calls fails.</summary>
    /// <param name="readScore">The player's score at the service; null without an answer.</param>
    /// <param name="send">Whether the service has taken the points.</param>
    public async Task RunAsync(Func<Task<int?>> readScore, Func<int, Task<bool>> send)
    {
        while (waiting() > 0 && await readScore() is { } score)
        {
            if (Preferences.GetText(noteKey).Split(Separator) is [var notedRound, var expected, var sent] && notedRound == round
                && int.TryParse(expected, out var expectedScore) && int.TryParse(sent, out var points))
                Settle(score >= expectedScore ? points : 0);

            var left = waiting();
            if (left == 0)
                return;
            Preferences.SetText(noteKey, string.Join(Separator, round, score + left, left));
            Preferences.Save();
            if (!await send(left))
                return;
            Settle(left);
        }
    }

    void Settle(int arrived)
    {
        using var _ = Preferences.Together();
        consume(arrived);
        Preferences.Delete(noteKey);
        Preferences.Save();
    }
}
