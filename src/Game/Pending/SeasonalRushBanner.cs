/*
 * Registers the rush banner under its class name. Both tasks are the inherited Done and neither
 * callback is called, so a caller can't rely on onDone or onClose to go on.
 */
namespace Orbolo;

public class SeasonalRushBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int multiplier, int tokenCount) => Done;

    public Task<ZelqResult> RefreshAsync(Action? onDone) => Done;

    public void OnClickBanner(Action<SeasonalRushProgressPopup.ReturnValue> onClose)
    {
    }

    [Template(nameof(SeasonalRushBanner))]
    static GameObject Build() => Build<SeasonalRushBanner>();
}
