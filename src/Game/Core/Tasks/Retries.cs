namespace Orbolo;

/// <summary>Goes on in the background with what has failed for want of an answer: soon at first, then every five minutes.</summary>
public static class Retries
{
    static readonly float[] pauses = [5, 15, 60, 300];
    static readonly HashSet<string> running = [];

    /// <param name="name">Of one name, only the first goes on.</param>
    /// <param name="attempt">True when nothing is left to try.</param>
    [SkipExecTimeCheck]
    public static async Task GoOnAsync(string name, Func<Task<bool>> attempt)
    {
        if (!running.Add(name))
            return;
        try
        {
            var tries = 0;
            do
                await Wait.UnscaledSeconds(pauses[Math.Min(tries++, pauses.Length - 1)]);
            while (!await attempt());
        }
        finally
        {
            running.Remove(name);
        }
    }
}
