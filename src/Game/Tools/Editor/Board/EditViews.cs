namespace Orbolo;

/// <summary>Bubble views as the editor uses them: at rest, and on the panels either shown or hidden.</summary>
[NonTryCatchable]
static class EditViews
{
    /// <summary>The view keeps the record itself.</summary>
    internal static void ShowResting(this BubbleHandler view, Data.Rizuzi bubble)
    {
        view.gameObject.SetActive(true);
        view.SetData(bubble, BubbleState.Stay, isSuper: false, isShooter: false);
        if (bubble.Kind == BubbleType.Spark)
            view.SetThunder();
    }

    /// <summary>Null while it is hidden.</summary>
    internal static Data.Rizuzi? ShownRecord(this BubbleHandler? view) => view != null && view.gameObject.ActiveSelf
        ? view.bubbleInfo
        : null;

    /// <summary>Its record becomes a plain red bubble.</summary>
    internal static void ClearAndHide(this BubbleHandler view)
    {
        if (view.bubbleInfo is { } bubble)
            bubble.c = bubble.t = 0;
        view.gameObject.SetActive(false);
    }
}
