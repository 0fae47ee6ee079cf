/*
 * Presents one emblem of the current season with its title, its condition and the player's card.
 * On entering, the popup settles the grade, undoes what an earlier entrance left, fills in the
 * content and lets the base class play the entrance. The emblem stands still until a call inserted
 * into that sequence starts its idle, and leaving the popup stops both.
 */
namespace Orbolo;

/// <summary>Tells how an emblem is earned, and shows the player wearing it.</summary>
public class CollectionEmblemDetailPopup : SequentialTutorialPopup
{
    [Bound] internal Label titleText = null!, descriptionText = null!, nameText = null!, levelText = null!;
    [Bound] internal CollectionEmblemView emblem = null!;
    [Bound] internal ProfileCard profileCard = null!;
    [Bound] internal Button closeButton = null!;

    CollectionEmblemGrade grade = CollectionEmblemGrade.Gold;

    public override bool UseBlocker => true;
    public override float CurtainAlpha => .9f;

    /// <summary>
    /// A missing or empty season id gives the catalog's first code, so callers get an id even
    /// before a season is known.
    /// </summary>
    public static string CurrentSeasonId() => CollectionManager.Data.seasonId is { Length: > 0 } id ? id : CollectionBadgeCatalog.FirstCode;

    public override ZelqResult OnWillEnter(object? param)
    {
        // Anything but Diamond, null included, shows the gold emblem.
        grade = param is CollectionEmblemGrade.Diamond ? CollectionEmblemGrade.Diamond : CollectionEmblemGrade.Gold;
        ResetEntrance();
        Draw();
        base.OnWillEnter(param);
        // ResetEntrance killed the old sequence, so this has to follow the base call; before it
        // there would be no active sequence to insert into.
        AddIdleStart();
        return ZelqResult.Success;
    }

    public override void OnClickClose()
    {
        if (CanEscape())
            Scene.CloseByNamePopup(nameof(CollectionEmblemDetailPopup));
    }

    public override ZelqResult OnWillLeave()
    {
        ResetEntrance();
        emblem.StopIdle();
        return base.OnWillLeave();
    }

    void ResetEntrance()
    {
        // An entrance cut short can leave parts shrunken or hidden, so after the kill they are put
        // back to full size and shown.
        tutorialSequence.Kill();
        foreach (var info in animateTargetInfos)
            info.target.Scaled(1).Shown(true);
    }

    /// <summary>The emblem is second, and floats once it has come.</summary>
    void AddIdleStart()
    {
        // The emblem has arrived after the first part's interval plus its own duration: .2 and .3
        // would start the float at .5 seconds. A value of zero or less takes the default.
        if (animateTargetInfos is [var first, var second, ..] && tutorialSequence.IsActive)
            tutorialSequence.InsertCall(
                (first.interval > 0 ? first.interval : defaultInterval) + (second.duration > 0 ? second.duration : defaultDuration),
                emblem.PlayIdle);
    }

    void Draw()
    {
        var theme = LocalizationHelper.GetString(CollectionSeasonSchedule.ThemeNameOf(CurrentSeasonId()));
        // The theme is wrapped before it is used, so the title and the description both name the
        // deluxe collection.
        if (grade == CollectionEmblemGrade.Diamond)
            theme = LocalizedStringFormatter.Format("Deluxe {0}", theme);
        titleText.Write("{0} Emblem", theme);
        descriptionText.Write("Complete {0} Collection to get this emblem!", theme);
        emblem.SetGrade(grade);
        // Stops any idle and resets scale and angle, so the entrance begins with the emblem at
        // rest.
        emblem.ShowStill();

        profileCard.SetMyData();
        profileCard.SetEmblem(CollectionEmblem.Id(CurrentSeasonId(), grade), ProfileCard.EmblemAnchor.FrameRight);
        RtlTextHelper.SetText(nameText, ProfileManager.Instance.ShownName);
        nameText.gameObject.GetOrAdd<PremiumTextHelper>().ApplyNameDeco(nameText, ProfileManager.Instance.MyVisibleNameDeco);
        // The level shown is the one after the highest cleared: 41 cleared reads 42.
        levelText.Text = $"{PlayerInfo.HighestClearedLevelNumber + 1}";
    }

    [Template(nameof(CollectionEmblemDetailPopup))]
    static GameObject Build() => PopupFrame.BuildBare<CollectionEmblemDetailPopup>((popup, root) =>
    {
        root.FadingShade();
        var ribbon = root.Ribbon("", Tone.Yellow, 540).At(0, 450);
        popup.titleText = ribbon.titleText;
        var stage = root.Rect("Stage").At(0, 150);
        stage.Rays(760, CollectionKit.WarmLight with { A = .6f });
        stage.Halo(520, CollectionKit.WarmLight);
        popup.emblem = CollectionEmblemView.Build(stage, 380);
        popup.descriptionText = root.Words("", 36, KeyColour.Navy, 580, lines: 3).At(0, -130);

        var row = root.Card(620, 128).At(0, -310);
        popup.profileCard = row.PlayerPicture(92).At(72, 4, ChildAlign.MiddleLeft);
        popup.nameText = row.PlayerName(TextLook.Heading, 270).At(346, 4, ChildAlign.MiddleLeft).nameText.Aligned(TextAlign.Left);
        row.Label("Level", TextLook.Label, 110).At(-72, 28, ChildAlign.MiddleRight);
        popup.levelText = row.Label("", TextLook.Heading, 110).At(-72, -10, ChildAlign.MiddleRight);

        var hint = root.Label("Tap to continue", TextLook.Body with { Colour = Pal.Mint }, 600).At(0, 110, ChildAlign.LowerCentre);
        // Added after the rest of the content and reaching past the window, so a tap anywhere
        // closes the popup.
        popup.closeButton = root.WholeScreenButton("Close").OnClick(popup.OnClickClose);
        // The order is that of the entrance. The stage, which holds the emblem, must stay second,
        // because AddIdleStart times the float by the second entry.
        RectTransform[] parts = [ribbon.gameObject.rect, stage, popup.descriptionText.Rect, row.Rect, hint.Rect];
        popup.animateTargetInfos = [.. parts.Select(static part => new AnimateTargetInfo { target = part })];
    });
}
