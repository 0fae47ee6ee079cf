/*
 * Shows a three-step help popup about the daily quest token, fitted to the active season. Build
 * makes the frame once with fixed pictures and hands its parts to the bound fields. OnWillEnter
 * then replaces title, token, chest and text for the season before the base class enters.
 */
using static Orbolo.DailyQuestConstants;

namespace Orbolo;

/// <summary>Explains the season's token.</summary>
public class DailyQuestTutorialPopup : SimpleTutorialPopup
{
    static readonly EventLook Look = new(TITLE_QUEST_JOURNEY, KeyColour.Sky, "img_dailyjourney", "icon_dailyjourney");

    [Bound] internal TitleHolder title = null!;
    [Bound] internal Image tokenIcon = null!, rewardChestIcon = null!;
    [Bound] internal Label tutoText = null!;

    public override ZelqResult OnWillEnter(object? param)
    {
        var season = DailyQuestManager.GetActiveSeasonType();
        var token = DailyQuestLook.TokenName(season);
        title.SetTitle(GetTitleKey(season));
        tokenIcon.Sprite = Sprites.Get(QuestTokenIcon[season]);
        // Any season but Rush gets the Journey chest.
        rewardChestIcon.Sprite = Sprites.Get(season == DailyQuestSeasonType.Rush
            ? GetQuestRushMilestoneIcon(3)
            : GetQuestJourneyMilestoneIcon(3, false));
        tutoText.Write("Collect {0}\n to get bonus rewards!", token);
        return base.OnWillEnter(param);
    }

    [Template(nameof(DailyQuestTutorialPopup))]
    static GameObject Build() => EventFrame.Help<DailyQuestTutorialPopup>(Look,
        [new("icon_clipboard", "Complete quests!"), new("icon_dailyjourney", ""), new("icon_chest_dailyjourney3", "Open the chests!")],
        (popup, help) =>
        {
            // Steps are taken by position: index 1 must stay the token and index 2 the chest, or
            // OnWillEnter would write to the wrong step.
            popup.title = help.Title;
            popup.tokenIcon = help.Steps[1].Picture!;
            popup.tutoText = help.Steps[1].Text;
            popup.rewardChestIcon = help.Steps[2].Picture!;
        });
}
