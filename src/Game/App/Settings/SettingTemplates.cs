/*
 * Builds the settings popup and the pause popup in code and fills the bound fields of their
 * handlers. Switches is common to both: it lays out the option buttons and hands each button and
 * its "off" picture to a SettingHandler. In the settings that handler is the popup itself, in the
 * pause popup a component on the block of switches. Two small components carry the behaviour:
 * InPlaceOf swaps a switch's two pictures, and SettingGears turns the wheels behind the title.
 */
namespace Orbolo;

/// <summary>The settings and the pause popup, which share their switches.</summary>
static class SettingTemplates
{
    /// <summary>
    /// Inner leaves 24 on either side of a popup 640 wide: 640 - 2 * 24 = 592.
    /// </summary>
    const float Inner = 592, SwitchesHeight = 392;

    [Template("SettingPopup")]
    static GameObject Settings() => PopupFrame.Build<SettingHandler>(null, new(640, 1040), (popup, body) =>
    {
        body.Parent!.At(0, -44);
        var gears = Head(body, "Settings");
        Switches(popup, body.Well(Inner, SwitchesHeight).At(0, 232), gears);
        Account(popup, body.Picture("settings_sky").At(0, -66));

        // Two columns of 288 with a gap of 16 fill the 592 exactly, and two rows of 80 with the
        // same gap make the 176. A fifth link would need a third row and more height.
        var links = body.Grid(2, 288, 80, 16, Inner, 176).At(0, -256);
        popup.btnContact = LinkButton(links, "Contact", "settings_contact");
        popup.btnRate = LinkButton(links, "Rate us", "settings_rate");
        popup.btnCommunity = LinkButton(links, "Community", "settings_community");
        popup.btnCommunity.AddDot<SnsBadgeInitializer>();
        popup.btnConsent = LinkButton(links, "Privacy", "settings_privacy");

        var quiet = body.Row(16, Inner, 56).At(0, -394);
        popup.logUpload = Link(quiet, "Send log", Pal.Lagoon);
        popup.btnDeleteAccount = Link(quiet, "Delete account", Tone.Red.Line());

        body.Label("User ID", TextLook.Label with { Size = 18 }, Inner).At(0, -442);
        // The text stays empty until Redraw writes the id, so the object gets its name here and
        // not from its text.
        popup.userIdText = body.Label("", TextLook.Label, Inner).At(0, -468).Named("User ID");
        // The label has to catch taps itself, or the copying added below would never be triggered.
        popup.userIdText.IsRaycastTarget = true;
        popup.userIdText.Add<ClickToCopyClipboard>().copyTargetText = popup.userIdText;
        // Starts hidden; Redraw shows it in builds that aren't for deployment.
        popup.vidText = body.Label("", TextLook.Small with { Colour = Pal.Mint }, Inner).At(0, -544).Off();
        popup.vidObj = popup.vidText.gameObject;
    });

    [Template("PausePopup")]
    static GameObject Pause() => PopupFrame.Build<PausePopupHandler>("Pause", new(640, 810), (popup, body) =>
    {
        var block = body.Well(Inner, SwitchesHeight).At(0, 120);
        // This handler gets no links, account buttons or id labels; their fields stay null, which
        // their optional binding allows.
        popup.settingHandler = block.Add<SettingHandler>();
        Switches(popup.settingHandler, block, gears: null);
        popup.btnResume = body.MainButton("Play on").At(0, -160);
        // With a width of 260 and centres at -140 and 140, the two buttons leave 20 between them.
        popup.btnRetry = body.Button("Try again", Tone.Blue, 260).At(-140, -300);
        popup.btnQuit = body.Button("Leave", Tone.Red, 260).At(140, -300);
        FollowDifficulty(body.FrameTitle());
    }, ribbon: Tone.Blue);

    /// <summary>
    /// Gives the title a ribbon and letters for each of three difficulties.
    /// PausePopupHandler.Redraw chooses the style by the current level, and takes the normal one
    /// outside the normal game mode.
    /// </summary>
    static void FollowDifficulty(TitleHolder title)
    {
        var ribbon = title.Add<SpriteChanger>();
        ribbon.normalSprite = Sprites.Get("ribbon_sky");
        ribbon.hardSprite = Sprites.Get("ribbon_coral");
        ribbon.superHardSprite = Sprites.Get("ribbon_grape");
        var letters = title.titleText.Add<TextMaterialChanger>();
        letters.normalTextMaterial = Tone.Blue.Letters();
        letters.hardTextMaterial = Tone.Red.Letters();
        letters.superHardTextMaterial = Tone.Purple.Letters();
    }

    /// <summary>Three gears behind the panel, and the ribbon before it.</summary>
    static SettingGears Head(RectTransform body, string title)
    {
        var gears = body.Rect("Gears").At(0, 0, ChildAlign.UpperCentre).Add<SettingGears>();
        // The angles come from the number of teeth: 9, 8 and 10 teeth give 40, 45 and -36 degrees.
        // The minus makes the third wheel turn against the other two. A picture with another
        // number of teeth needs its divisor changed as well.
        gears.wheels =
        [
            new(gears.Picture("settings_gear_sky").At(-128, 44).transform, 360f / 9),
            new(gears.Picture("settings_gear_coral").At(130, 44).transform, 360f / 8),
            new(gears.Picture("settings_gear_honey").At(4, 60).transform, -360f / 10),
        ];
        var ribbon = body.Ribbon(title, Tone.Blue, 360).At(0, -10, ChildAlign.UpperCentre);
        ribbon.Get<Image>()!.Sprite = Sprites.Get("ribbon_teal");
        return gears;
    }

    /// <summary>A switch that is hidden leaves no gap.</summary>
    static void Switches(SettingHandler settings, Image well, SettingGears? gears)
    {
        // Four columns of 144 make 576 and two rows of 184 make 368, so there are eight cells:
        // seven switches and the dictionary. They fill in the order of the calls below.
        var grid = well.Grid(4, 144, 184, 0).At(0, 0).Sized(576, 368);
        (settings.bgm, settings.bgmIconOff) = Switch("Music", "music");
        (settings.sfx, settings.sfxIconOff) = Switch("Sound", "sound");
        (settings.haptic, settings.hapticIconOff) = Switch("Vibration", "vibration");
        (settings.push, settings.noticeIconOff) = Switch("Reminders", "reminders");
        (settings.boosterHints, settings.boosterHintsIconOff) = Switch("Booster hints", "hints");
        (settings.blind, settings.colorBlindIconOff) = Switch("Color blind", "symbols");
        (settings.landingGuide, settings.landingGuideIconOff) = Switch("Landing guide", "guide");

        settings.btnDictionary = Cell(grid, "Dictionary");
        settings.btnDictionary.Picture("settings_dictionary").At(0, 26).AddDot<BubbleRecyclerGuideBadgeInitializer>();

        (CustomButton, GameObject) Switch(string text, string picture)
        {
            var button = Cell(grid, text);
            if (gears != null)
                button.OnClick(gears.Turn);
            // Both pictures lie on the same spot, and only the "off" one is returned. The handler
            // shows or hides that one, and InPlaceOf moves the other the opposite way.
            var on = button.Picture($"settings_{picture}_on").At(0, 26);
            var off = button.Picture($"settings_{picture}_off").At(0, 26).Off();
            // The "off" picture is hidden before it gets this component, so a new switch starts
            // with its "on" picture in view.
            off.Add<InPlaceOf>().other = on.gameObject;
            return (button, off.gameObject);
        }
    }

    static CustomButton Cell(GridLayout grid, string text)
    {
        var button = grid.Rect(text).AsTapArea();
        button.Label(text, new(21, Pal.Ink), 138, lines: 2).At(0, -62);
        return button;
    }

    static void Account(SettingHandler settings, Image card)
    {
        // Both buttons share one place, and Redraw shows just one of them, by whether the player
        // is signed in.
        var words = new TextLook(30, Pal.White, Outline: Tone.Blue);
        settings.btnSignIn = card.Button("Connect", Tone.Green, 204, 84).At(172, 0);
        settings.btnSignOut = card.Button("Sign out", Tone.Plain, 204, 84).At(172, 0).Off();
        Caption("Save your progress", settings.btnSignIn);
        Caption("Your progress is saved", settings.btnSignOut);

        void Caption(string text, CustomButton button)
        {
            var caption = card.Label(text, words, 190, lines: 2).At(-36, 0).Aligned(TextAlign.Left).Off();
            // The caption hangs on its button, so the handler shows or hides the button alone and
            // needs no field for the text.
            button.Add<LinkedObjectActivator>().linkedObjects = [caption.gameObject];
        }
    }

    static CustomButton LinkButton(Component parent, string text, string icon)
    {
        var button = parent.Button(text, Tone.Plain, 288, 80);
        button.face!.Icon(icon, 50).At(54, 0, ChildAlign.MiddleLeft);
        // The left inset of 96 keeps the text clear of the icon; with 16 on the right, 288 - 96 -
        // 16 = 176 remain for it.
        var label = button.GetInChildren<Label>(includeInactive: true)!.Fill(96, 0, 16, 0).Aligned(TextAlign.Left);
        label.FontSizeMax = 30;
        return button;
    }

    /// <summary>
    /// The label itself becomes the button. Two of these at 288 and the row's gap of 16 fill the
    /// inner width of 592.
    /// </summary>
    static CustomButton Link(Component parent, string text, Tint colour) =>
        parent.Label(text, new(24, colour), 288).Sized(288, 56).Named(text).AsButton();

    static void AddDot<TDot>(this Component part) where TDot : BadgeInitializer, new()
    {
        part.Add<Badge>();
        part.Add<TDot>();
    }
}

/// <summary>While this is shown, another object isn't.</summary>
sealed class InPlaceOf : Component
{
    [Bound] internal GameObject other = null!;

    protected override void OnEnable() => other.SetActive(false);

    /// <summary>
    /// When the whole popup is torn down, the other object may be gone before this one, hence Live.
    /// </summary>
    protected override void OnDisable() => other.Live()?.SetActive(true);
}

/// <summary>The gears behind the ribbon turn one tooth whenever a switch changes.</summary>
sealed class SettingGears : Component
{
    /// <param name="Tooth">Degrees from one tooth to the next.</param>
    internal sealed record Wheel(Transform Part, float Tooth);

    [Bound] internal Wheel[] wheels = [];

    internal void Turn()
    {
        foreach (var (part, tooth) in wheels)
        {
            // A spin still under way is brought to its end first. Were it cut off halfway, quick
            // taps would leave the wheel between two teeth, and it would no longer rest looking as
            // it did before.
            Tweens.Complete(part);
            Tween.Spin(part, tooth, .35f).Ease(Ease.OutBack);
        }
    }
}
