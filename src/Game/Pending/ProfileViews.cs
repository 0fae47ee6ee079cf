/*
 * Builds the small views of a player's profile: card, banner, hover bubble and decorated name.
 * Each has a template whose Build creates the object and adds the component. The pictures are
 * fixed icons, so setting indexes, redrawing or animating a gain changes nothing; NameDecoView
 * does take data, writing the name to its Label.
 */
namespace Orbolo;

/// <summary>A player's picture with its frame.</summary>
public class ProfileCard : Component
{
    public enum EmblemAnchor { BottomRight = 0, FrameRight = 1 }

    public ZelqResult SetData(int avatarIdx, int frameIdx) => ZelqResult.Success;
    public ZelqResult SetEmblem(string emblemId, EmblemAnchor anchor) => ZelqResult.Success;
    public Box EmblemPlacement(EmblemAnchor anchor, Sprite sprite) => new(20, -80, 60, 60);

    /// <summary>
    /// False means that worldSize is just the zero default, so callers must check the result before
    /// using it.
    /// </summary>
    public bool TryGetAvatarWorldSize(out Vector2 worldSize)
    {
        worldSize = default;
        return false;
    }

    [Template(nameof(ProfileCard))]
    static GameObject Build()
    {
        var card = GameObject.Rect(nameof(ProfileCard)).Add<ProfileCard>();
        // The frame comes first and the smaller face after it, 140 within 200.
        card.Icon("face_frame", 200).Icon("face_fox", 140);
        return card.gameObject;
    }
}

/// <summary>The player's own picture.</summary>
public class ProfileBanner : Component
{
    public ZelqResult Redraw() => ZelqResult.Success;

    /// <summary>
    /// Completes at once; the delay and the token have no effect, so awaiting it adds no wait.
    /// </summary>
    public Task AnimateGain(Transform startTf, CancellationToken cancellationToken = default, int afterDelay = 1500, Vector3? endScale = null) =>
        Task.CompletedTask;

    [Template(nameof(ProfileBanner))]
    static GameObject Build()
    {
        var banner = GameObject.Rect(nameof(ProfileBanner)).Add<ProfileBanner>();
        banner.Icon("face_frame", 96).Icon("face_fox", 66);
        return banner.gameObject;
    }
}

/// <summary>A text beside what was touched.</summary>
public class ProfileHoverBubble : Component
{
    /// <summary>
    /// Reports success although no bubble appears and the arguments aren't read.
    /// </summary>
    public ZelqResult ShowWithData(Vector3 pos, bool inverseY, string text, bool needLocalizing, object? data) => ZelqResult.Success;

    [Template(nameof(ProfileHoverBubble))]
    static GameObject Build() => GameObject.Rect(nameof(ProfileHoverBubble)).Add<ProfileHoverBubble>().gameObject;
}

/// <summary>A player's name with its decoration.</summary>
public class NameDecoView : Component
{
    public void SetData(string name, ProfileManager.NameDecoType decoration, bool shorten) => Get<Label>()!.Text = name;
    /// <summary>
    /// Measures the text last set, so SetData has to come first.
    /// </summary>
    public float GetRenderedWidth() => Get<Label>()!.PreferredWidth;
    public void Clear() => Get<Label>()!.Text = "";

    [Template(nameof(NameDecoView))]
    static GameObject Build()
    {
        var view = GameObject.Rect(nameof(NameDecoView));
        view.rect.SizeDelta = new(400, 90);
        // The label has to be on the object, since SetData, GetRenderedWidth and Clear fetch it
        // without a null check.
        TextLook.Title.ApplyTo(view.Add<Label>());
        return view.Add<NameDecoView>().gameObject;
    }
}
