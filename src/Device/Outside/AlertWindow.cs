/*
 * Builds a question as a card on an overlay canvas of its own and hands the caller a task that
 * ends with the player's answer. Show makes the canvas, and Build fills the card from top to
 * bottom, with each part placed at the running height and then adding to it. The buttons lead to
 * Press, which sets the answer and destroys the window. While the window is enabled the event
 * system is switched on, and afterwards it gets back the state it had before.
 */
using System.Globalization;

namespace Orbolo.Device;

/// <summary>A question of the device, drawn over everything that the game shows.</summary>
sealed class AlertWindow : Component
{
    const float Width = 560, Edge = 40, Gap = 24, Foot = 88;

    static readonly Tint
        paper = Tint.Hex(0xFFFCF5), ink = Tint.Hex(0x0F3F49), soft = Tint.Hex(0x46696F), link = Tint.Hex(0x0A7CBE),
        leaf = Tint.Hex(0x43B649), sand = Tint.Hex(0xF8E3C6);

    /// <summary>
    /// Completed once, by Press or else by OnDestroy; whichever comes second changes nothing.
    /// </summary>
    readonly Completion<Answer> answer = new();
    RectTransform card = null!;
    /// <summary>
    /// Stays null for a Buttons question. Press reads it only for Number and Date, for which Build
    /// has made it.
    /// </summary>
    TextField? field;
    QuestionKind kind;
    /// <summary>
    /// How far the card is filled, from its top edge down. Stack reads it but doesn't advance it,
    /// so each caller adds its part's height itself.
    /// </summary>
    float height;
    bool hadEvents;

    internal static Task<Answer> Show(Question question)
    {
        var root = GameObject.Rect("Alert");
        root.KeepAcrossScenes();
        var canvas = root.Add<Canvas>();
        (canvas.Mode, canvas.Order) = (CanvasMode.Overlay, short.MaxValue);
        root.Add<UiRaycaster>();
        var window = root.Add<AlertWindow>();
        window.Build(question);
        return window.answer.Task;
    }

    void Build(Question question)
    {
        var curtain = Make<Image>(transform);
        (curtain.Sprite, curtain.Color) = (Sprites.White, Tint.Hex(0x073640) with { A = 0.6f });
        curtain.Rect.Stretch();
        var box = Make<RoundBox>(transform);
        (box.Color, box.Radius) = (paper, 36);
        card = box.Rect;
        card.SizeDelta = new(Width, 0);

        kind = question.Kind;
        height = Edge;
        Write(question.Title, 36, ink).Font = FontAsset.Default;
        if (question.Message is not "") Write(question.Message, 26, soft);
        foreach (var (text, url) in question.Links) AddLink(text, url);
        if (kind != QuestionKind.Buttons) AddField();
        AddButtons(question.Buttons);
        // Only now is the full height known. The buttons add no gap after themselves, so just the
        // lower edge is missing.
        card.SizeDelta = new(Width, height + Edge);
    }

    static T Make<T>(Transform parent) where T : Component, new() => GameObject.Rect(typeof(T).Name, parent).Add<T>();

    /// <summary>Puts something below what is there.</summary>
    void Stack(RectTransform part, float width, float tall, float x = 0)
    {
        part.AnchorMin = part.AnchorMax = part.Pivot = new(0.5f, 1);
        (part.SizeDelta, part.AnchoredPosition) = (new(width, tall), new(x, -height));
    }

    Label Write(string text, float size, Tint colour)
    {
        var label = Make<Label>(card);
        (label.FontSize, label.Color, label.Align, label.Wraps, label.ReadsTags) = (size, colour, TextAlign.Top, true, false);
        label.Text = text;
        // The width has to be set before PreferredHeight is read, since the text wraps and its
        // height depends on where the lines break.
        label.Rect.SizeDelta = new(Width - 2 * Edge, 0);
        var tall = label.PreferredHeight;
        Stack(label.Rect, Width - 2 * Edge, tall);
        height += tall + Gap;
        return label;
    }

    /// <summary>
    /// Opening a link neither sets the answer nor closes the window.
    /// </summary>
    void AddLink(string text, string url) => Write(text, 26, link).Add<Button>().Clicked.Add(() => Outside.World?.OpenUrl(url));

    void AddField()
    {
        var box = Make<RoundBox>(card);
        (box.Color, box.Radius) = (sand, 18);
        Stack(box.Rect, Width - 2 * Edge, 72);
        height += 72 + Gap;
        var label = Make<Label>(box.transform);
        (label.FontSize, label.Color, label.Align) = (32, ink, TextAlign.Centre);
        label.Rect.Stretch();
        field = box.Add<TextField>();
        (field.TextLabel, field.TargetGraphic, field.CharacterLimit) = (label, box, 10);
        if (kind == QuestionKind.Date) field.Text = "2000-01-31";
    }

    void AddButtons(string[] texts)
    {
        // The buttons share the 480 units between the edges. Two of them are (480 - 24) / 2 = 228
        // wide, with their centres at 126 for the first and -126 for the second.
        var width = (Width - 2 * Edge - Gap * (texts.Length - 1)) / texts.Length;
        for (var i = 0; i < texts.Length; i++)
        {
            // A copy for the closure: the loop variable is shared by all rounds, so each button
            // would otherwise report texts.Length.
            var number = i;
            var box = Make<RoundBox>(card);
            (box.Color, box.Radius) = (i == 0 ? leaf : sand, 28);
            // The positive button stands on the right.
            Stack(box.Rect, width, Foot, (texts.Length - 1) * (width + Gap) / 2 - i * (width + Gap));
            var button = box.Add<Button>();
            (button.TargetGraphic, button.Look, button.PressedTint) = (box, ControlLook.Tint, new(0.85f, 0.85f, 0.85f));
            button.Clicked.Add(() => Press(number));
            var label = Make<Label>(box.transform);
            (label.Text, label.Color, label.Align, label.ReadsTags, label.IsRaycastTarget) = (texts[i], i == 0 ? Tint.White : ink, TextAlign.Centre, false, false);
            (label.AutoSizes, label.FontSizeMin, label.FontSizeMax) = (true, 16, 32);
            if (i == 0) label.Material = FontMaterial.Outlined("Alert", Tint.Hex(0x14602F));
            label.Rect.Stretch(16, 8, 16, 8);
        }
        height += Foot;
    }

    /// <summary>An entry that is no number or date keeps the question open.</summary>
    void Press(int button)
    {
        var number = 0;
        DateOnly date = default;
        // Text that is empty or too large for an int fails as well: 9999999999 fits the limit of
        // ten characters but not the type.
        if (kind == QuestionKind.Number && !int.TryParse(field!.Text, CultureInfo.InvariantCulture, out number)) return;
        if (kind == QuestionKind.Date && !DateOnly.TryParse(field!.Text, CultureInfo.InvariantCulture, out date)) return;
        // The answer has to be set before Destroy, or OnDestroy could report -1 first.
        answer.TrySetResult(new(button, number, date));
        Destroy(gameObject);
    }

    // The game may have locked its own screens.
    protected override void OnEnable() => (hadEvents, EventSystem.IsEnabled) = (EventSystem.IsEnabled, true);

    protected override void OnDisable() => EventSystem.IsEnabled = hadEvents;

    /// <summary>
    /// A window that goes away without a press still answers, so whoever awaits it isn't left
    /// hanging.
    /// </summary>
    protected override void OnDestroy() => answer.TrySetResult(new(-1));
}
