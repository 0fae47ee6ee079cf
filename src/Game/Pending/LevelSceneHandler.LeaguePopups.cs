/*
 * Keeps the league quiet on entry: no sources are registered, and its start and end popups
 * complete at once with false.
 */
namespace Orbolo;

// No popup of the league opens by itself.
public partial class LevelSceneHandler
{
    void AddLeagueSources(List<PopupRegistration> registry) { }

    /// <summary>
    /// onShown isn't invoked, as nothing appears.
    /// </summary>
    Task<PopupResult> ShowLeagueCollectionAsync(Action? onShown) => Task.FromResult(ExposureNotShown);
    static bool IsLeaguePlay(PopupResult result) => false;

    public Task ShowLeagueTutorial() => Task.CompletedTask;
    /// <summary>
    /// Ending the league is just the move to the normal scene, whose result is passed on.
    /// </summary>
    public Task<ZelqResult> LeagueEndProcessAsync(float duration) => MoveToNormalScene(duration);
    public Task<bool> ShowLeagueEndPopup(bool isFirst) => Task.FromResult(false);
    public Task<bool> ShowLeagueStartPopup(bool isFirst) => Task.FromResult(false);
}
