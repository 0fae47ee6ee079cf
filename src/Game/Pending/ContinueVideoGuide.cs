namespace Orbolo;

/// <summary>Videos for going on; there are none.</summary>
public static class ContinueVideoGuide
{
    public static ZelqResult OnLevelStartWithoutContinue(int levelNumber) => ZelqResult.Success;
}
