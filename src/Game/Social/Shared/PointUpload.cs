namespace Orbolo;

/// <summary>
/// Sends points that wait on the device to a service which adds whatever it is sent. If the answer gets lost, the player's score there
/// tells at the next try whether they have arrived.
/// </summary>
/// <param name="kind">Of the notes.</param>
/// <param name="eventId">Of the points.</param>
/// <param name="waiting">How many points wait now.</param>
/// <param name="consume">So many of them have arrived.</param>
[NonTryCatchable]
sealed class PointUpload(string kind, string eventId, Func<int> waiting, Action<int> consume)
{
    /// <param name="Score">The player's score once the points have arrived.</param>
    sealed record Sent(int Points, int Score);

    /// <summary>Goes on until no points wait, or one of the two calls fails.</summary>
    /// <param name="readScore">The player's score at the service; null without an answer.</param>
    /// <param name="send">Whether the service has taken the points.</param>
    public async Task RunAsync(Func<Task<int?>> readScore, Func<int, Task<bool>> send)
    {
        while (waiting() > 0)
        {
            var unanswered = OpenClaims.Unanswered<Sent>(kind);
            if (await readScore() is not { } score)
                return;
            foreach (var (id, sent) in unanswered)
                Settle(id, id == eventId && score >= sent.Score ? sent.Points : 0);

            var points = waiting();
            if (points == 0)
                return;
            using (OpenClaims.Open(kind, eventId, new Sent(points, score + points)))
                if (!await send(points))
                    return;
            Settle(eventId, points);
        }
    }

    void Settle(string id, int arrived)
    {
        using var _ = Preferences.Together();
        if (OpenClaims.Settle(kind, id))
            consume(arrived);
    }
}
