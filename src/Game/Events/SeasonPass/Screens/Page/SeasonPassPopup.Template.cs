/*
 * Builds the popup's object tree in code and fills the bound fields that the rest of the class
 * uses. Build sets up the head and the hero, then BuildList makes the ladder and BuildStrip the
 * bar with the gauge and the buy button. The info holder must exist before BuildStrip, which hands
 * it the gauge, the tier badge and the key count. Parts that exclude each other are built together
 * here and switched at run time by the popup or the holder.
 */
namespace Orbolo;

public partial class SeasonPassPopup
{
    /// <summary>
    /// Edges measured down from the top, while FromTop is given middles. The lip is 460 - 356 = 104
    /// high around 408, and the track names are 526 - 460 = 66 high around 493.
    /// </summary>
    const float StripTop = 356, TracksTop = 460, ListTop = 526;

    [Template(nameof(SeasonPassPopup))]
    static GameObject Build() => EventFrame.Page<SeasonPassPopup>(SeasonPassLook.Look, (popup, page) =>
    {
        var info = popup.passInfoHolder = page.Head.Add<SeasonPassInfoHolder>();
        popup.ShineSynchronizer = popup.Add<SeasonPassShineSynchronizer>();
        var hero = page.Stage.Rect("Hero").FromTop(190, 210);
        // RefreshPopup hides this glow for one of the season tables.
        popup.shineGroupGlow = hero.Halo(520, KeyColour.Honey.Light with { A = .35f }).gameObject;
        // The angle is -5 at both 0 and 5 seconds, so the loop closes without a jump.
        hero.Hero(SeasonPassLook.Look.Hero, 250, KeyColour.Honey.Light, glare: .3f)
            .Add<Animator>().State("sway", Clip.Loop(5).Angle((0, -5), (2.5f, 5), (5, -5)));
        SeasonPassLook.Theme(page.Scene, page.Title.titleText);
        info.seasonNameText = page.Title.FromTop(-130, 200).Scaled(.82f).titleText;
        info.seasonNumberText = page.Head.Pill("", Tone.Purple);
        info.seasonNumberText.transform.Parent!.FromTop(-130, 126);
        page.Timer(nameof(TimerKeys.SeasonPass)).FromTop(-130, 280);
        page.Info().OnClick(popup.OnClickShowTutorialPopup);

        var wide = page.Body.Rect("Ladder").Upright(ScreenContentArea.MaximumWidth);
        var column = page.Root.Rect("Column").Fill();
        column.Add<ClipBox>();
        // Taking the body's index puts the column just before the body, so the strip and lesson
        // anchors left in the body draw over the ladder.
        column.SiblingIndex = page.Body.SiblingIndex;
        wide.SetParent(column, false);
        BuildList(popup, wide);
        BuildStrip(popup, wide, page.Body.Rect("Strip", EventPage.Width, 96).FromTop(0, StripTop + 48));
        // Anchors for the lesson's message box: the first for the claim, the second for the
        // explanations after it.
        popup.tutorialTransform1 = page.Body.Rect("Lesson 1").FromTop(0, 960);
        popup.tutorialTransform2 = page.Body.Rect("Lesson 2").FromTop(0, 620);
    });

    static void BuildList(SeasonPassPopup popup, RectTransform wide)
    {
        var tracks = wide.Rect("Tracks").Fill(top: ListTop);
        SeasonPassLook.Tracks(tracks, Tint.Lerp(KeyColour.Sky.Light, Pal.White, .5f), KeyColour.Grape.Base);
        SeasonPassLook.TrackRings(tracks);
        popup.tableView = wide.Table(ScreenContentArea.MaximumWidth, 0, spacing: 0).Fill(top: ListTop);
        popup.tableView.groupsAFrame = 1;
        var content = popup.tableView.Content!;
        // The header and the bonus item exist once, inside the table's content. TakeRow hands them
        // out for the first and last row instead of asking the pool.
        popup.fixedScrollViewItem = content.Rect("Header").Off().gameObject;
        popup.fixedScrollViewBonusItem = SeasonPassScrollViewEndlessBonusItem.Build(content);
        popup.levelBar = SeasonPassPopupLevelLock.Build(content);

        var names = wide.Rect("Track names", ScreenContentArea.MaximumWidth, ListTop - TracksTop).FromTop(0, (TracksTop + ListTop) / 2);
        SeasonPassLook.Tracks(names, KeyColour.Sky.Base, Tint.Lerp(KeyColour.Grape.Base, KeyColour.Grape.Line, .45f));
        SeasonPassTicketHolder.Build(names, isPremium: false).At(-266, 0);
        names.Words("Free", 34, KeyColour.Sky, 150).At(-170, 0);
        SeasonPassTicketHolder.Build(names, isPremium: true).At(96, 2);
        names.Words("Premium", 34, KeyColour.Grape, 170).At(212, 0);
        // ChangeSprite swaps the lock for the seal; UpdatePremiumPassBuyButton calls it.
        popup.premiumLock = names.Icon("icon_lock", 40).At(324, 0).With<PremiumPassSpriteChanger>(changer =>
            (changer.normalSprite, changer.premiumSprite) = (Sprites.Get("icon_lock"), Sprites.Get("seal_chosen")));
    }

    static void BuildStrip(SeasonPassPopup popup, RectTransform wide, RectTransform strip)
    {
        // The face ends 8 above the bottom, which leaves a clay edge visible beneath the cream.
        wide.Rect("Lip", ScreenContentArea.MaximumWidth, TracksTop - StripTop).FromTop(0, (StripTop + TracksTop) / 2)
            .Add<Image>().Tinted(Pal.Clay)
            .Rect("Face").Fill(bottom: 8).Add<Image>().Tinted(Pal.Cream);
        var info = popup.passInfoHolder;
        var area = strip.Rect("Keys", 440, 92).At(-132, 0).Add<Image>().Tinted(Pal.Cream);
        popup.gaugeAreaBtn = area.AsButton().OnClick(popup.OnClickShowTutorialPopup);

        // Climbing and Endless share this area. RefreshPopup shows one of them, depending on
        // whether all tiers are cleared.
        var climbing = area.Rect("Climbing");
        popup.seasonPassGauge = climbing.gameObject;
        info.intGauge = climbing.EventGauge(320, Tone.Yellow, 44);
        info.tierHolder = SeasonPassTierHolder.Build(climbing).At(168, 0);
        climbing.Icon(SeasonPassLook.Look.Hero, 88).At(-168, 0);

        var endless = area.Rect("Endless").Off();
        popup.endlessBonusGauge = endless.gameObject;
        info.endlessBonusKeyCountText = endless.TokenCount(SeasonPassLook.Key, 0, 0, width: 200);

        popup.btnBuyPremiumPass = strip.Button("Activate", Tone.Yellow, 240, 76).At(222, 0).OnClick(popup.OnClickBuy);
        popup.saleTagObj = popup.btnBuyPremiumPass.Seal("Sale!", "img_badge_red").At(-22, 6, ChildAlign.UpperRight).Scaled(.8f).gameObject;
        // Sits at the same spot as the buy button. The holder shows it with the pass, while the
        // animator below hides the button.
        info.premiumRoot = [strip.Words("Activated", 36, KeyColour.Grape, 220).At(222, 0).Off().gameObject];
        // The clips address the button as "Activate", so that name must change in both places
        // together.
        popup.btnBuyPremiumPassAnimator = strip.Add<Animator>()
            .TriggerState(ActiveOn, new Clip().Part("Activate").Active((0, true)))
            .TriggerState(ActiveOff, new Clip().Part("Activate").Active((0, false)));
    }
}
