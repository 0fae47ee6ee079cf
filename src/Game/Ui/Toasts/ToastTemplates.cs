/*
 * Builds both toasts from one layout: a canvas under a root object, a panel on it and a two-line
 * label in the panel. Each template method gives Build an anchor, an offset and a bind callback,
 * which puts the panel and the label into that toast's own fields. Build adds the toast component
 * to the root, so hiding its gameObject hides the whole toast.
 */
namespace Orbolo;

/// <summary>Short messages that come and go by themselves.</summary>
static class ToastTemplates
{
    /// <summary>Above every popup and its curtain.</summary>
    const int Order = 32000;

    const float MaxWidth = 560, Margin = 36;

    [Template(nameof(ToastPopup))]
    static GameObject FromAbove() =>
        Build<ToastPopup>(ChildAlign.UpperCentre, 80, (toast, panel, text) => (toast.tweenRoot, toast.messageText) = (panel, text));

    [Template(nameof(ToastPopup2))]
    static GameObject Rising() =>
        Build<ToastPopup2>(ChildAlign.Middle, 0, (toast, panel, text) => (toast.tweenTf, toast.messageText) = (panel, text));

    static GameObject Build<T>(ChildAlign from, float y, Action<T, RectTransform, Label> bind) where T : Component, new()
    {
        var root = new GameObject(typeof(T).Name);
        var canvas = root.transform.CanvasBelow();
        canvas.Order = Order;
        // It never takes a touch.
        canvas.Add<CanvasGroup>().BlocksInput = false;
        var panel = canvas.Box("toast", MaxWidth, 84).At(0, y, from);
        // The margins on both sides come off the limit: 560 - 2 * 36 leaves 488 for the text.
        var text = panel.Label("", TextLook.Body with { Colour = Pal.White }, MaxWidth - Margin * 2, lines: 2);
        // As wide as its text, up to a limit.
        var row = panel.Add<RowLayout>();
        row.Padding = new(Margin, Margin, 0, 4);
        row.Align = ChildAlign.Middle;
        row.SetsWidths = true;
        panel.With<CustomContentSizeFitter>(fitter => (fitter.verticalFit, fitter.m_HorizontalMaxValue) = (Fit.Free, MaxWidth));
        bind(root.Add<T>(), panel.Rect, text);
        return root;
    }
}
