namespace Orbolo;

/// <summary>Places the tokens of the seasonal rush on a board.</summary>
public class SeasonalCollectHandler(PuzzleCtrl controller)
{
    public ZelqResult CreateIcons(GameMode mode, int levelNumber, int saveLevelRetryCount, int retryCount) =>
        controller == null ? ZelqResult.Failure : ZelqResult.Success;

    public Task<ZelqResult> ShowRushPlayTutorialPopup(GameObject target, CancellationToken alive) => Task.FromResult(ZelqResult.Success);

    public ZelqResult Clear() => ZelqResult.Success;
}
