/*
 * Shows one member's title as gilded text, an icon or both, whichever parts are bound. Apply turns
 * the view on and fills it, or hands over to Clear when there is no title or the theme has none.
 * The gold is released on disable and loaded again on enable, with appliedTitle remembering
 * whether it is due. Build and BuildUnder make the view for templates.
 */
namespace ZelqPlatform.ZoziDedude.Template;

/// <summary>A member's title from the last battle, in gold beside its icon. Without a title it is off.</summary>
public class TeamBattleTitleView : Component
{
    const float MvpTopMargin = 3, MvpIconOffset = 4, MvpIconScale = 1.275f, Width = 150;

    [Bound(Optional = true)] internal GameObject? root;
    [Bound(Optional = true)] internal Label? titleText;
    [Bound(Optional = true)] internal Image? icon;

    TeamBattleTitle appliedTitle;

    GameObject Root => root.Live() ?? gameObject;

    protected override void OnEnable()
    {
        // Restores the gold that OnDisable released when a titled view comes back without a new
        // Apply.
        if (appliedTitle.HasTitle())
            ApplyGoldenText();
    }

    protected override void OnDisable() => titleText.Live()?.Get<PremiumTextHelper>().Live()?.TryUnloadGoldenName();

    public void Apply(string? teamId, string? userId) => Apply(TeamBattleTitleHelper.GetTitle(teamId, userId));

    public void Apply(TeamBattleTitle title)
    {
        // This overload checks only that the theme has titles; whether they may show during a
        // battle is decided in GetTitle, which the overload with ids goes through.
        if (!title.HasTitle() || !TeamBattleTitleHelper.IsEnabled)
        {
            Clear();
            return;
        }
        // Turning the root on may run OnEnable while appliedTitle still holds the old value, so
        // the gold is applied explicitly below.
        Root.SetActive(true);
        appliedTitle = title;
        var isMvp = title == TeamBattleTitle.Mvp;
        if (titleText != null)
        {
            RtlTextHelper.SetText(titleText, title.ToText());
            // Views are reused, so the Ace case writes the zero margin too and clears what an MVP
            // left.
            titleText.Margin = new(Top: isMvp ? MvpTopMargin : 0);
            ApplyGoldenText();
        }
        if (icon != null)
            ApplyIcon(icon, isMvp);
    }

    public void Clear()
    {
        appliedTitle = TeamBattleTitle.None;
        Root.SetActive(false);
    }

    void ApplyGoldenText() => titleText.Live()?.gameObject.GetOrAdd<PremiumTextHelper>().TryLoadGoldenName(titleText);

    void ApplyIcon(Image image, bool isMvp)
    {
        var config = TeamBattleHelper.CurrentThemeConfig;
        var path = isMvp ? config.titleMvpSpritePath : config.titleAceSpritePath;
        image.SetShown(!string.IsNullOrEmpty(path));
        TeamEventThemeResource.Apply(image, path);
        image.Pivot(.5f, isMvp && titleText != null ? .6f : .5f);
        // Beside a text the icon keeps its template's size and place. Alone, it is scaled by 1.275
        // and raised by 4 for an MVP, and reset for an Ace.
        if (titleText != null)
            return;
        image.Rect.LocalScale = new(isMvp ? MvpIconScale : 1);
        image.Rect.AnchoredPosition = new(0, isMvp ? MvpIconOffset : 0);
    }

    /// <summary>For templates: 28 high, beside a name or in a row that sets widths.</summary>
    public static TeamBattleTitleView Build(Component parent)
    {
        var view = parent.Rect("Title", Width, 28).Add<TeamBattleTitleView>();
        view.Add<LayoutElement>().PreferredWidth = Width;
        view.icon = view.Icon("icon_teammatch_mvp", 26).At(13, 2, ChildAlign.MiddleLeft);
        // The text starts at 30, clear of the icon, and takes the remaining 120 of the 150.
        view.titleText = view.Label("", new(20, Pal.Ink), Width - 30).Pivot(0, .5f)
            .At(30, 0, ChildAlign.MiddleLeft).Aligned(TextAlign.Left);
        return view;
    }

    /// <summary>For the templates of rank lists: a line under the name, which moves up while there is a title.</summary>
    public static (TeamBattleTitleView View, NameLayout Layout) BuildUnder(Label name)
    {
        var names = name.transform.Parent!;
        // The line and the view inside it both start off; Apply turns on only the view, not this
        // line.
        var tags = names.Rect("Tags", Width, 28).Pivot(0, .5f).At(0, -20, ChildAlign.MiddleLeft).Off();
        tags.Add<SecondLine>().first = name.Rect;
        var layout = names.Add<NameLayout>();
        layout.position = tags.gameObject;
        layout.positionRect = tags;
        return (Build(tags).Off(), layout);
    }
}
