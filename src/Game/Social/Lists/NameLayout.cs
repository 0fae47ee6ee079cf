namespace Orbolo.Leaderboard;

/// <summary>
/// A name with a strip of tags, such as a role in the team. It grows with the strip, which scrolls when that isn't enough.
/// </summary>
public class NameLayout : Component
{
    /// <summary>The strip; shown while one of its children is.</summary>
    [Bound(Optional = true)] internal GameObject? position;
    [Bound(Optional = true)] internal RectTransform? positionRect;
    [Bound(Optional = true)] internal Label?[] positionTexts = [];
    [Bound(Optional = true)] internal Label? nameText;
    [Bound(Optional = true)] internal MarqueeRect? positionMarquee;

    internal float maxWidth;

    /// <summary>A neighbour whose width it may take while that one is hidden.</summary>
    [Bound(Optional = true)] internal RectTransform? widthDonor;

    RectTransform rectTransformCache = null!;

    /// <summary>The width at rest.</summary>
    float baseWidth;

    bool isInitialized;

    /// <summary>Call it after the row has written its texts and switched its tags.</summary>
    public void UpdateLayout()
    {
        if (position == null || positionRect == null)
            return;
        Initialize();
        position.SetActive(HasActiveChild(positionRect));
        ResetToBase();
        RemeasureTexts();
        Layout.Rebuild(rectTransformCache);
        if (position.ActiveSelf)
            FitPositionRow();
    }

    /// <summary>The room that it has to grow in stays the same.</summary>
    public void SetBaseWidth(float width)
    {
        Initialize();
        maxWidth = Math.Max(width, maxWidth + width - baseWidth);
        baseWidth = width;
        UpdateLayout();
    }

    void Initialize()
    {
        if (isInitialized)
            return;
        isInitialized = true;
        rectTransformCache = gameObject.rect;
        baseWidth = rectTransformCache.SizeDelta.X;
    }

    static bool HasActiveChild(Transform parent)
    {
        for (var i = 0; i < parent.ChildCount; i++)
            if (parent.GetChild(i).gameObject.ActiveSelf)
                return true;
        return false;
    }

    void ResetToBase()
    {
        positionMarquee.Live()?.Stop();
        rectTransformCache.SizeDelta = rectTransformCache.SizeDelta with { X = baseWidth };
    }

    void RemeasureTexts()
    {
        Remeasure(nameText);
        foreach (var text in positionTexts)
            Remeasure(text);

        static void Remeasure(Label? text)
        {
            if (text != null && text.gameObject.ActiveInHierarchy)
                text.Rebuild();
        }
    }

    void FitPositionRow()
    {
        var width = Math.Clamp(Layout.PreferredWidth(positionRect!), baseWidth, GetAllowedWidth());
        if (!width.Approximately(rectTransformCache.SizeDelta.X))
        {
            rectTransformCache.SizeDelta = rectTransformCache.SizeDelta with { X = width };
            Layout.Rebuild(rectTransformCache);
        }
        positionMarquee.Live()?.Refresh();
    }

    float GetAllowedWidth()
    {
        var donated = widthDonor != null && !widthDonor.gameObject.ActiveSelf ? widthDonor.Size.X : 0;
        return Math.Max(baseWidth, maxWidth) + donated;
    }
}
