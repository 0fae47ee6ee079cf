/*
 * Edits the data of a team, both for founding one and for changing one. Setup takes the listener,
 * and optionally a record, and writes the values into the controls; from then on each control
 * changes teamData and redraws its own part. Nothing here talks to the service: the owner reads
 * teamData when it saves. The listener hears of name and description only.
 */
namespace Orbolo;

public interface ITeamEditListener
{
    void OnChangedTeamName(string str);
    void OnChangedDescription(string str);
}

/// <summary>The form of a team: name, badge, description, type and required level. It works on a copy.</summary>
public class TeamEditHolder : Component
{
    public const int ShortestName = 3, LongestName = 16;
    public const float Height = 624;

    const int LongestDescription = 150, LevelStep = 50;

    public Team teamData;

    [Bound] internal TextField teamName = null!, teamDesc = null!;
    [Bound] internal Label descTextLength = null!, teamType = null!, requiredLevelText = null!;
    [Bound] internal Image badgeFlag = null!;
    [Bound] internal Button badgeBrowseButton = null!;
    [Bound] internal Button teamTypeDownButton = null!, teamTypeUpButton = null!, reqLevelDownButton = null!, reqLevelUpButton = null!;

    [NotCopied] ITeamEditListener? listener;

    protected override void OnDestroy() => badgeFlag.Sprite = null;

    public ZelqResult Setup(Team teamData, ITeamEditListener? listener)
    {
        this.teamData = teamData;
        return Setup(listener);
    }

    /// <summary>
    /// Redraws the whole form from the current teamData. The overload with a record and
    /// UpdateInfoToDefault both end here.
    /// </summary>
    public ZelqResult Setup(ITeamEditListener? listener)
    {
        this.listener = listener;
        // The field is filled before the handler runs, which matters because OnChangedTeamName
        // reads the field and not its argument. Calling the handler directly brings listener and
        // counter up to date even if the field raises no Changed.
        OnChangedTeamName(teamName.Text = teamData.Name ?? "");
        OnChangedDescription(teamDesc.Text = teamData.Description ?? "");
        UpdateBadgeImage();
        UpdateTeamTypeText();
        UpdateReqLevelText();
        return ZelqResult.Success;
    }

    /// <summary>The badge stays.</summary>
    public ZelqResult UpdateInfoToDefault() => Setup(new Team { BadgeIndex = teamData.BadgeIndex }, listener);

    public void OnChangedTeamName(string str)
    {
        // What the checker has taken out of the field must not stay in the record.
        teamData.Name = teamName.Text;
        // Passes on the name as read back from the field, which can differ from str.
        listener?.OnChangedTeamName(teamData.Name);
    }

    public void OnChangedDescription(string str)
    {
        teamData.Description = str;
        // With the limit of 150 from Build, "Hello" shows as 5/150.
        descTextLength.Text = $"{str.Length}/{teamDesc.CharacterLimit}";
        listener?.OnChangedDescription(str);
    }

    public void UpdateBadgeImage() => badgeFlag.ShowBadge(teamData.BadgeIndex);

    public void UpdateTeamTypeText() => teamType.ShowTeamType(teamData.IsClosed);

    public void UpdateReqLevelText()
    {
        requiredLevelText.SetNumber(teamData.MinLevel);
        // At 0 there is nothing to lower. The up button stays on, so that a press which is refused
        // can tell the level needed.
        reqLevelDownButton.Interactable = teamData.MinLevel > 0;
    }

    /// <summary>
    /// Closing the popup without a choice gives no int and changes nothing. The form itself may be
    /// gone by the time the popup closes.
    /// </summary>
    public void OnClickBadgeBrowse() => Scene.ShowPopup(nameof(SelectBadgePopup), null, choice =>
    {
        if (choice is not int index || this == null)
            return;
        teamData.BadgeIndex = index;
        UpdateBadgeImage();
    });

    /// <summary>
    /// There are just two types, so both arrows of the stepper call this and flip the value.
    /// </summary>
    public void OnClickTeamType()
    {
        teamData.IsClosed = !teamData.IsClosed;
        UpdateTeamTypeText();
    }

    /// <param name="direction">"left" lowers it.</param>
    public void OnClickRequiredLevel(string direction)
    {
        // The team service knows a player's level only while he has a team.
        var ownLevel = Math.Max(TeamKit.Service.MyData.Level, PlayerInfo.HighestClearedLevelNumber + 1);
        // From a required level of 50 the candidate is 100. A player whose highest cleared level
        // is 99 has an own level of at least 100 and may raise it; with 98, and no higher level in
        // MyData, he gets the toast.
        var candidate = teamData.MinLevel + LevelStep;
        // Lowering doesn't look at the player's own level and stops at 0, so 30 becomes 0 and not
        // -20.
        if (direction == "left")
            teamData.MinLevel = Math.Max(0, teamData.MinLevel - LevelStep);
        else if (ownLevel >= candidate)
            teamData.MinLevel = candidate;
        else
            TeamKit.ToastFormat("Reach level {0} to increase required level limit!", candidate);
        // Needed after raising too: the first step up from 0 switches the down button on again.
        UpdateReqLevelText();
    }

    void LowerLevel() => OnClickRequiredLevel("left");

    void RaiseLevel() => OnClickRequiredLevel("right");

    /// <summary>
    /// Builds the controls and wires them, but leaves them without values; the owner has to call
    /// Setup before the form shows a team.
    /// </summary>
    internal static TeamEditHolder Build(Component parent, float width)
    {
        var form = parent.Rect("Form", width, Height).Pivot(.5f, 1).Add<TeamEditHolder>();
        var hollow = form.Well(168, 168).FromLeft(0, 84).Named("Team badge");
        form.badgeFlag = hollow.Icon("img_teamBadge_01", 136);
        hollow.Icon("round_sky", 56).At(-14, 14, ChildAlign.LowerRight).Mark("edit", Tone.Blue, 40).At(0, 2);
        form.badgeBrowseButton = hollow.AsButton().OnClick(form.OnClickBadgeBrowse);

        Caption("Team name", 200, 40);
        form.teamName = form.TextField("Name your team", width - 196, LongestName).FromLeft(196, 100).Named("Name field");
        form.teamName.Add<InputFieldChecker>();
        form.teamName.Changed.Add(form.OnChangedTeamName);

        Caption("Description", 4, 208);
        form.descTextLength = form.Label("", TextLook.Label, 140).At(-76, -208, ChildAlign.UpperRight).Aligned(TextAlign.Right);
        form.teamDesc = form.TextArea("What is your team about?", width, 176, LongestDescription)
            .FromLeft(0, 324).Named("Description field");
        form.teamDesc.Changed.Add(form.OnChangedDescription);

        (form.teamTypeDownButton, form.teamType, form.teamTypeUpButton) = Stepper(
            "Team type", 476, form.OnClickTeamType, form.OnClickTeamType);
        (form.reqLevelDownButton, form.requiredLevelText, form.reqLevelUpButton) = Stepper(
            "Required level", 570, form.LowerLevel, form.RaiseLevel);
        return form;

        // The two local functions stand after the return but are in scope for the whole method,
        // and share form and width with it.
        void Caption(string text, float x, float y) => form.Label(text, new(27, Pal.Ink), width - 350)
            .FromLeft(x, y).Aligned(TextAlign.Left);

        (Button, Label, Button) Stepper(string caption, float y, Action down, Action up)
        {
            Caption(caption, 4, y);
            // The caption counts its y downwards and the well upwards, hence the minus: 476 and
            // -476 lie on the same line.
            var well = form.Well(280, 66).At(-170, -y, ChildAlign.UpperRight);
            // The order is down, label, up, as the callers take the tuple apart. Both buttons have
            // the same type, so a swap would still compile.
            return (
                well.RoundButton("back", size: 66).At(2, 0, ChildAlign.MiddleLeft).Named(caption + " down").OnClick(down),
                well.Label("", new(29, Pal.Ink), 190),
                well.RoundButton("next", size: 66).At(-2, 0, ChildAlign.MiddleRight).Named(caption + " up").OnClick(up));
        }
    }
}
