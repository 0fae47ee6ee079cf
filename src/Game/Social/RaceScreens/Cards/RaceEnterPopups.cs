/*
 * Supplies what BaseRaceEnterPopup asks of each of two races: the popup names, the helper, the
 * texts and the look that the template is built with.
 */
namespace ZelqPlatform.VantrelRace.Template;

public class VantrelRaceEnterPopup : BaseRaceEnterPopup
{
    protected override string PopupName => nameof(VantrelRaceEnterPopup);
    protected override string ProgressPopupName => nameof(VantrelRaceProgressPopup);
    /// <summary>
    /// A plain string, unlike the two names above, so the compiler won't notice if the popup is
    /// renamed.
    /// </summary>
    protected override string TutorialPopupName => "VantrelRaceTutorialPopup";
    protected override IRaceHelper RaceHelper { get; } = new VantrelRaceAdapter();
    protected override string StartDescription => "Win <color=#F74600>15 levels</color> faster than others to get special rewards!";
    /// <summary>
    /// The {0} must read well straight after "finished", whereas the text of the star race adds the
    /// word "place" itself. A value such as "1st" suits both.
    /// </summary>
    protected override string FinishDescriptionReward => "Well done! You finished <color=#F74600>{0}</color>! Keep playing for more races!";
    protected override string FinishDescriptionNoReward => "You can do well next time. Keep playing for more races!";
    protected override string EndDescription => "Diruve Rode is over! See you next time!";

    [Template(nameof(VantrelRaceEnterPopup))]
    static GameObject Build() => Build<VantrelRaceEnterPopup>(RaceLook.Sprint);
}

public class StarRaceEnterPopup : BaseRaceEnterPopup
{
    /// <summary>
    /// A constant of its own, so that other code in the assembly can show the same sentence;
    /// StartDescription returns it unchanged.
    /// </summary>
    internal const string Invitation = "Duvo Zore is on! Win levels and collect stars to outpace your rivals!";

    protected override string PopupName => nameof(StarRaceEnterPopup);
    protected override string ProgressPopupName => nameof(StarRaceProgressPopup);
    protected override string TutorialPopupName => "StarRaceTutorialPopup";
    protected override IRaceHelper RaceHelper { get; } = new StarRaceAdapter();
    protected override string StartDescription => Invitation;

    protected override string FinishDescriptionReward =>
        "Congratulations on taking <color=#F74600>{0}</color> place! The next race is waiting for you!";

    /// <summary>
    /// Has no {0}, so a rank passed to it would not appear.
    /// </summary>
    protected override string FinishDescriptionNoReward => "You can do better in the next Duvo Zore. Keep it up!";
    protected override string EndDescription => "The Duvo Zore is over! See you in the next race!";

    [Template(nameof(StarRaceEnterPopup))]
    static GameObject Build() => Build<StarRaceEnterPopup>(RaceLook.Stars);
}
