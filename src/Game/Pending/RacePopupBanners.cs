/*
 * Registers one banner under two template names; its start, click and progress steps are finished
 * at once with success.
 */
namespace Orbolo;

/// <summary>A race's strip on the ready popup; it shows nothing.</summary>
public class AbsentRacePopupBanner : BaseRacePopupBanner
{
    public override Task<int> InitializeAsync() => Task.FromResult(ZelqConstants.Success);
    public override Task<ZelqResult> OnClickProgressAsync() => Task.FromResult(ZelqResult.Success);
    public override Task<ZelqResult> OnClickStartAsync() => Task.FromResult(ZelqResult.Success);

    [Template("VantrelRacePopupBanner")]
    static GameObject BuildRace() => GameObject.Rect("Race").Add<AbsentRacePopupBanner>().gameObject;

    /// <summary>
    /// Goes through BuildRace, so the object is named Race here too. The template name is what
    /// differs.
    /// </summary>
    [Template("StarRacePopupBanner")]
    static GameObject BuildStarRace() => BuildRace();
}
