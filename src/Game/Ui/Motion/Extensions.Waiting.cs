namespace Orbolo;

public static partial class Extensions
{
    /// <summary>Waits until a motion is complete or killed.</summary>
    /// <param name="killWithCallback">A cancelled wait sends the motion to its end, with its callbacks. Else it stops where it is.</param>
    /// <param name="reThrow">The cancellation goes on to the caller.</param>
    [SkipExecTimeCheck]
    public static async Task<ZelqResult> WaitForCompletionAsync(this Tween tween,
        CancellationToken cancellationToken = default, bool killWithCallback = true, bool reThrow = true)
    {
        try
        {
            await tween.Await(cancellationToken, WhenCancelled.LetRun);
        }
        catch (OperationCanceledException)
        {
            tween.Kill(complete: killWithCallback);
            if (reThrow)
                throw;
        }
        return ZelqResult.Success;
    }

    // Outlines for developers; this build draws none.

    public static ZelqResult DrawBox(this RectTransform element, Tint color) => ZelqResult.Success;

    public static void DrawBox(this Box box, Tint color)
    {
    }
}
