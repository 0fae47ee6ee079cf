namespace Orbolo;

/// <summary>The parts by which any screen shows a player, made like those of <see cref="Kit"/>.</summary>
public static class ProfileKit
{
    /// <summary>The ring of a frame at its own scale. Decorations reach a fifth of that beyond it.</summary>
    public const float CardSize = 172;

    /// <summary>A card whose ring is this wide. It is scaled, so a layout group needs a holder around it, or has to count scales.</summary>
    public static ProfileCard PlayerPicture(this Component parent, float size = CardSize) =>
        Dress(parent.Rect(nameof(ProfileCard), CardSize, CardSize)).Scaled(size / CardSize);

    /// <summary>A player's name, shown as typed, which can take a decoration.</summary>
    public static NameDecoView PlayerName(this Component parent, TextLook look, float width)
    {
        var label = parent.Label("", look, width).Named("Name");
        label.ReadsTags = false;
        var view = label.Add<NameDecoView>();
        view.nameText = label;
        view.decoHelper = label.Add<PremiumTextHelper>();
        return view;
    }

    static ProfileCard Dress(RectTransform root)
    {
        var card = root.Add<ProfileCard>();
        var legacy = root.Rect("LegacyRoot", CardSize, CardSize);
        card.legacyRoot = legacy.gameObject;
        card.avatar = legacy.Picture("profile_avatar_1").Named("Avatar");
        card.frame = legacy.Picture("profile_frame_1").Named("Frame");
        card.frameDecoRoot = legacy.Rect("Decoration", CardSize, CardSize);

        var modern = root.Rect("NewRoot", CardSize, CardSize).Off();
        modern.Picture(ProfileCard.NullAvatarSpriteName).Named("bg_avatar");
        modern.Picture("profile_frame_1").Named("bg_frame");
        card.emblem = root.Picture("white").Named("Emblem").Off();
        return card;
    }

    static RectTransform Root(string name, float width, float height) => GameObject.Rect(name).rect.Sized(width, height);

    [Template(nameof(ProfileCard))]
    static GameObject Card() => Dress(Root(nameof(ProfileCard), CardSize, CardSize)).gameObject;

    [Template(nameof(ProfileBanner))]
    static GameObject Banner()
    {
        const float size = 80;
        var root = Root(nameof(ProfileBanner), size, size);
        var banner = root.Add<ProfileBanner>();
        banner.btn = root.AsTapArea();
        banner.profileCard = root.PlayerPicture(size);
        var dot = root.Rect("Dot", size * .9f, size * .9f);
        dot.Add<Badge>();
        dot.Add<ProfileBadgeInitializer>();
        return root.gameObject;
    }

    [Template(nameof(NameDecoView))]
    static GameObject Name()
    {
        var view = Root(nameof(NameDecoView), 400, 90).Add<NameDecoView>();
        view.nameText = view.Add<Label>();
        view.decoHelper = view.Add<PremiumTextHelper>();
        (TextLook.Title with { Outline = Tone.Blue }).ApplyTo(view.nameText);
        view.nameText.ReadsTags = view.nameText.Wraps = view.nameText.IsRaycastTarget = false;
        return view.gameObject;
    }

    /// <summary>One template for each decorated frame, named like its picture.</summary>
    [Startup(StartupPhase.SubsystemRegistration)]
    internal static void RegisterDecorations()
    {
        foreach (var type in Enum.GetValues<ProfileManager.FrameType>())
            if (type != ProfileManager.FrameType.COUNT && ProfileManager.HasFrameDeco((int)type))
                Templates.Register($"FrameDeco{type}", () => Decoration($"FrameDeco{type}"));
    }

    static GameObject Decoration(string name)
    {
        var root = Root(name, CardSize, CardSize);
        root.Picture(name);
        return root.gameObject;
    }
}
