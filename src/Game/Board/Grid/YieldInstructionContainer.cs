namespace Orbolo;

/// <summary>Waits that routines share instead of making one each time.</summary>
public static class YieldInstructionContainer
{
    static readonly Dictionary<float, KeptWait> waits = [];

    public static KeptWait GetWaitForSeconds(float seconds)
    {
        if (!waits.TryGetValue(seconds, out var wait))
            waits.Add(seconds, wait = new(() => Wait.Seconds(seconds)));
        return wait;
    }

    public static ZelqResult Clear()
    {
        waits.Clear();
        return ZelqResult.Success;
    }
}
