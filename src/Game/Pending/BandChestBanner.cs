/*
 * A hidden banner whose operations return finished tasks.
 */
namespace Orbolo;

public class BandChestBanner : AbsentBanner
{
    public Task<ZelqResult> ShowCollectEffect(int multiplier) => Done;

    /// <summary>
    /// onDone is not called; the finished task alone tells that it is over.
    /// </summary>
    public Task<ZelqResult> UpdateAndRedrawAsync(Action? onDone) => Done;

    public Task<ZelqResult> OnClickButton(Action<bool> onClose) => Done;

    [Template(nameof(BandChestBanner))]
    static GameObject Build() => Build<BandChestBanner>();
}
