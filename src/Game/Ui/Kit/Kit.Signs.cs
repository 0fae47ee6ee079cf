namespace Orbolo;

public static partial class Kit
{
    /// <summary>Says that there is something new.</summary>
    public static Image RedDot(this Component parent) => parent.Icon("dot_alert", 24).Named("Red dot");

    /// <summary>A number on a coloured disc that grows with it.</summary>
    public static Label CountBadge(this Component parent, string text = "", Tone tone = Tone.Red)
    {
        var badge = parent.Box(tone == Tone.Red ? "badge_alert" : "badge_" + tone.Picture(), 36, 36).Named("Count");
        var label = badge.Label(text, new(21, Pal.White), 36);
        badge.HugText(label, 9, 36);
        return label;
    }

    /// <summary>What is left of a timer, with a little clock. Red when time is short.</summary>
    public static TimerHolder TimerPill(this Component parent, Tone tone = Tone.Plain)
    {
        var pill = parent.Pill("", tone, hasClock: true).transform.Parent!;
        var timer = pill.Add<TimerHolder>();
        timer.timerText = pill.GetInChildren<Label>(includeInactive: true);
        return timer;
    }

    /// <summary>A short text on a pill that grows with it.</summary>
    public static Label Pill(this Component parent, string text, Tone tone = Tone.Plain, bool hasClock = false)
    {
        var pill = parent.Box(tone switch { Tone.Plain => "pill_lagoon", Tone.Blue => "pill_ink", _ => "pill_" + tone.Picture() },
            100, 38).Named("Pill");
        if (hasClock)
            pill.Icon("mark_clock", 26).Tinted(Pal.White);
        var label = pill.Label(text, new(21, Pal.White), 60);
        pill.HugText(label, hasClock ? 10 : 16, 60);
        return label;
    }

    /// <summary>Makes a box as wide as what stands in it.</summary>
    internal static void HugText(this Image box, Label label, float margin, float atLeast)
    {
        var row = box.Add<RowLayout>();
        row.Padding = new(margin, margin);
        row.Align = ChildAlign.Middle;
        row.Spacing = 4;
        row.SetsWidths = true;
        foreach (var child in box.transform.Children)
            if (child.Get<Image>().Live() is not null)
            {
                var element = child.Add<LayoutElement>();
                element.MinWidth = element.PreferredWidth = ((RectTransform)child).SizeDelta.X;
            }
        // One size: a text that shrinks and a box that grows would wait for each other.
        label.AutoSizes = false;
        box.Add<LayoutElement>().MinWidth = atLeast;
        box.Add<SizeFitter>().Width = Fit.Preferred;
    }
}
