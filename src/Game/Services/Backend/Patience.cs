namespace ZelqPlatform.Trovane;

/// <summary>The bounded wait of the back-end clients.</summary>
static class Patience
{
    public const int Seconds = 15;

    /// <summary>Asks once a second of game time, fifteen times, and gives up a second after the last.</summary>
    /// <param name="name">Opens the log lines.</param>
    /// <param name="timeoutName">Stands in the line that gives up.</param>
    [SkipExecTimeCheck]
    public static async Task<bool> Until(Func<bool> isReady, string name, string timeoutName, int seconds = Seconds)
    {
        for (var waited = 0; waited < seconds; waited++)
        {
            if (isReady())
            {
                ZelqLogger.Log($"{name} : wait complete");
                return true;
            }
            ZelqLogger.Log($"{name} : wait ..");
            await Wait.Seconds(1);
        }
        ZelqLogger.Log($"--------------------- {timeoutName} : timeout !!");
        return false;
    }

    /// <summary>Without a limit, and without losing a frame when it holds already.</summary>
    [NonTryCatchable]
    public static async Task Whenever(Func<bool> condition)
    {
        if (!condition())
            await Wait.Until(condition);
    }
}
