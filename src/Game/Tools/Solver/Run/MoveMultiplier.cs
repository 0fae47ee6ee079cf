using System.Globalization;

namespace ZelqModule.CheatPad;

/// <summary>How many times a level's moves the solver may use.</summary>
[NonTryCatchable]
static class MoveMultiplier
{
    /// <summary>With a point, whatever the system writes.</summary>
    /// <exception cref="FormatException">It is no number.</exception>
    internal static float Parse(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var factor) && float.IsFinite(factor)
            ? factor
            : throw new FormatException($"MoveMultiplier \"{text}\" is no number.");

    /// <summary>The moves that the current run adds to a level's own.</summary>
    internal static int ExtraMoves(Data.Level level) =>
        (int)((SolverManager.Instance.SolverSetting!.allowedMoveMultiplier - 1) * level.boardCondition.moveCount);
}
