namespace Orbolo;

/// <summary>For animations that may be cut short by the end of their screen, which is no failure.</summary>
public static class Quietly
{
    [SkipExecTimeCheck]
    public static async Task<ZelqResult> Run(Func<Task> animation)
    {
        try
        {
            await animation();
        }
        catch (OperationCanceledException)
        {
            // Its screen is gone.
        }
        return ZelqResult.Success;
    }
}
