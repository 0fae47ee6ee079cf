namespace Orbolo;

/// <summary>Puts a red dot where it fits the page: the lobby, or a level.</summary>
public class BadgeReddotSetter : Component
{
    [Bound(Optional = true)] internal RectTransform? redDotRect;
    [Bound(Optional = true)] internal Vector2 posInLevelScene;
    [Bound(Optional = true)] internal Vector2 posInPlayScene;

    protected override void OnEnable()
    {
        if (redDotRect == null)
            return;
        if (Scene.IsInLevelScene)
            redDotRect.AnchoredPosition = posInLevelScene;
        else if (Scene.IsInPlayScene)
            redDotRect.AnchoredPosition = posInPlayScene;
    }
}
