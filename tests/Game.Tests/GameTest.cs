namespace Orbolo.Tests;

/// <summary>
/// The game with all static state as at first use, an empty folder, a clock that moves with the frames and a fixed seed.
/// What an exception boundary swallowed fails the test, unless <see cref="EngineTest.ExpectFailure"/> asks for it.
/// </summary>
public abstract class GameTest : EngineTest
{
    protected override string Content => ContentSources.Folder;

    protected GameTest() => StartGame();

    /// <summary>Ends the application and starts it again in the same process. Files and preferences stay.</summary>
    protected void Restart()
    {
        GameLoop.End();
        Begin();
        StartGame();
    }

    void StartGame()
    {
        Boundary.Clock = 0;
        Boundary.Swallowed = (operation, exception) => Failed($"{operation}: {exception}");
        StaticState.StartOver();
        if (DataFile.Load(TillowScriptable.AssetName) is not null)
            new TillowInstance().OpenWallet();
        LocalizationHelper.SetManager(new OwnKeys());
        LocalizationHelper.Initialize(LocalizationGlobalSetting.CreateForWordsOnly());
    }

    public override void Dispose()
    {
        Boundary.Swallowed = null;
        base.Dispose();
    }

    /// <summary>Every text is its own key, so that a test may use any.</summary>
    sealed class OwnKeys : BaseLocalizationManager
    {
        public override string? GetString(string key) => WithLineBreaks(key);

        public override string? GetString(string key, string? defaultValue) => WithLineBreaks(key);
    }
}
