namespace Orbolo;

/// <summary>Whether the level that is played can still be cleared on the first try. It outlives a restart.</summary>
public static class FirstTryClearHelper
{
    public enum State
    {
        None = 0,

        /// <summary>The first shot of a new level was fired.</summary>
        Enter = 1,

        /// <summary>The chance is gone.</summary>
        FailOrExit = 2,
    }

    const string FirstTryClearStateKey = "FirstTryClearState";

    public static State CurState
    {
        get => (State)Preferences.GetInt(FirstTryClearStateKey);
        private set
        {
            Preferences.SetInt(FirstTryClearStateKey, (int)value);
            Preferences.Save();
        }
    }

    public static bool CanLoseChance => CurState == State.Enter;

    /// <summary>A chance that is gone doesn't come back by entering again.</summary>
    public static ZelqResult TrySetState(State state)
    {
        if (state != State.Enter || CurState != State.FailOrExit)
            CurState = state;
        return ZelqResult.Success;
    }

    public static ZelqResult CloseFirstTryChanceIfNeed()
    {
        if (CurState == State.Enter)
            CurState = State.FailOrExit;
        return ZelqResult.Success;
    }

    /// <summary>Notes for a cleared level whether this was the first try, and starts over for the next one.</summary>
    public static bool SetClearedOnFirstTry(int levelNumber, bool setTrueForced)
    {
        var highest = PlayerInfo.HighestClearedLevelNumber;
        if (levelNumber < 1 || levelNumber > highest)
        {
            ZelqLogger.LogError(
                $"FirstTryClearHelper.SetClearedOnFirstTry::levelNumber must be between 1 and HighestClearedLevelNumber/"
                    + $"param:{levelNumber}/highest:{highest}");
            return false;
        }

        var value = setTrueForced || CurState != State.FailOrExit;
        UserLevelData.SetClearedOnFirstTry(levelNumber, value);
        CurState = State.None;
        return value;
    }
}
