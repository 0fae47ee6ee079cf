/*
 * Builds the profile popup's objects and fills the fields that its other half writes to. Build
 * turns the frame's panel into a column and stacks the portrait, the six figures, the league box
 * and the team id in it. The panel's height follows from those rows, so hiding one closes the gap.
 * Figures and league counts share Count, which makes an icon, a caption and a number and returns
 * the number's label.
 */
namespace Orbolo;

public partial class ProfilePopup
{
    /// <summary>
    /// Inner leaves 24 on either side of Width: (640 - 592) / 2. Two cards with a gap fill it: 2 *
    /// 288 + 16 = 592.
    /// </summary>
    const float Width = 640, Inner = 592, FigureHeight = 106, Gap = 16;

    /// <summary>The panel is as high as what it holds: the league's box and the team's id come and go.</summary>
    [Template(nameof(ProfilePopup))]
    static GameObject Build() => PopupFrame.Build<ProfilePopup>("Profile", new(Width, 1050), (popup, body) =>
    {
        var panel = popup.popupWindow = body.Parent!.gameObject.rect;
        // Must run before the rows are added: it takes the parts the frame already has out of the
        // column, and would take the rows out as well if it came later.
        foreach (var part in panel.Children)
            part.Add<LayoutElement>().IgnoresLayout = true;
        var column = panel.Add<ColumnLayout>();
        // OnWillEnter adds to this bottom padding when the popup opens.
        column.Padding = new(Top: 40, Bottom: 6);
        column.Spacing = Gap;
        column.Align = ChildAlign.UpperCentre;
        panel.Add<SizeFitter>().Height = Fit.Preferred;

        popup.BuildPortrait(panel.Rect("Portrait", Inner, 420));
        // Three rows of 106 with two gaps of 16 make the grid 350 high.
        popup.BuildFigures(panel.Grid(2, (Inner - Gap) / 2, FigureHeight, Gap, Inner, FigureHeight * 3 + Gap * 2));
        popup.BuildLeague(panel.Box("card_grape", Inner, 118).Tinted(KeyColour.Grape.Base).Named("League"));
        popup.teamIdText = panel.Label("", TextLook.Label, Inner);
        popup.showTeamBubble = panel.HoverBubble(240, "View Team", drop: 30);
        // Added after the loop above, so it has to leave the column by itself, or it would take up
        // a row.
        popup.showTeamBubble.Add<LayoutElement>().IgnoresLayout = true;
        popup.showTeamBubble.btn = popup.showTeamBubble.bgLower.Get<Image>()!.AsButton();
        body.FrameTitle().transform.SetAsLastSibling();
        body.FrameClose().transform.SetAsLastSibling();
    }, Tone.Blue);

    void BuildPortrait(RectTransform scene)
    {
        scene.Picture("profile_scene");
        scene.Twinkles(360, 240, perSecond: 2).At(0, 50);
        profileCard = scene.Rect("Picture", 200, 200).At(0, 40).PopsIn(.08f, from: .6f).PlayerPicture(200);

        btnEdit = scene.RoundButton("edit", Tone.Green, 64).At(92, -30).Named("Edit");
        editBG = btnEdit.Get<Image>()!;
        var name = scene.PlayerName(new(52, Pal.White, Outline: Tone.Plain), Inner - 60).At(0, -112);
        userName = name.nameText;
        userName.Material = Tone.Blue.Letters();
        premiumTextHelper = name.decoHelper;
        // Halfway between the name at -112 and the team at -172, so a name without a team sits in
        // the middle of that space.
        userNamePos = scene.Rect("Name alone").At(0, -142);

        var team = scene.Box("pill_lagoon", 320, 44).At(14, -172).Named("Team");
        teamInfoGo = team.gameObject;
        team.AsButton().OnClick(OnClickShowBubble);
        teamName = team.Label("", new(26, Pal.White), 260).At(16, 0);
        // Tags in a team's name are shown as typed instead of formatting it.
        teamName.ReadsTags = false;
        teamBadge = team.Icon("icon_shield", 66).At(4, 0, ChildAlign.MiddleLeft).Named("Badge");
    }

    void BuildFigures(Component grid)
    {
        levelCount = Figure(grid, "profile_figure_level", "Level");
        starCnt = Figure(grid, "profile_figure_stars", "Stars");
        firstTryCnt = Figure(grid, "profile_figure_first_try", "First try wins");
        bestStreakCnt = Figure(grid, "icon_fire", "Best streak");
        collectionsCnt = Figure(grid, "profile_figure_collections", "Collections");
        setsCnt = Figure(grid, "profile_figure_sets", "Sets");

        static Label Figure(Component grid, string icon, string caption) =>
            Count(grid.Card((Inner - Gap) / 2, FigureHeight).Named(caption), icon, caption);
    }

    void BuildLeague(Image slab)
    {
        leagueInfoRoot = slab.gameObject;
        // The halves are 296 wide, centred at -148 and 156.
        leagueMedal = Count(slab.Rect("Medals", Inner / 2, 118).At(-Inner / 4, 0), "icon_sports_medal", "Medals", isOnGrape: true);
        leagueWon = Count(slab.Rect("Wins", Inner / 2, 118).At(Inner / 4 + 8, 0), "icon_trophy", "League wins", isOnGrape: true);
    }

    static Label Count(Component box, string icon, string caption, bool isOnGrape = false)
    {
        var (quiet, clear) = isOnGrape ? (Pal.White with { A = .85f }, Pal.White) : (Pal.InkSoft, Pal.Ink);
        box.Icon(icon, 74).At(58, 3, ChildAlign.MiddleLeft);
        // ShowFigures finds the level's caption by the name "Label" beside its count; under
        // another name it would no longer be found.
        box.Label(caption, TextLook.Label with { Colour = quiet }, 168).At(196, 23, ChildAlign.MiddleLeft)
            .Aligned(TextAlign.Left).Named("Label");
        return box.Label("0", TextLook.Number with { Colour = clear }, 168).At(196, -15, ChildAlign.MiddleLeft)
            .Aligned(TextAlign.Left).Named("Count");
    }
}
