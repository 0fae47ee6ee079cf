/*
 * Runs a typing session: Begin opens it, OnUpdate reads the keyboard each frame, and End closes it
 * and raises Ended. A frame takes the typed characters first and the editing keys after them, and
 * the edits of both meet in Replace, which stores the text and raises Changed. The caret and
 * anchor are indexes into text, from 0 to its length; the pointer handlers and Set move them too.
 */
namespace Orbolo.Engine;

public partial class TextField
{
    const float BlinkSeconds = .55f;

    /// <summary>The chosen letters lie between the two; nothing is chosen when they are equal.</summary>
    [NotCopied] int caret, anchor;
    [NotCopied] double shownSince;
    [NotCopied] string composition = "";
    /// <summary>
    /// The frame whose typed text is spent. OnSubmit calls TakeTyped ahead of the update, so that
    /// letters typed together with the confirm key are in the text that Submitted reports.
    /// </summary>
    [NotCopied] int takenFrame;

    void Begin()
    {
        IsTyping = true;
        // What was typed before in this frame went to another field.
        takenFrame = Time.Frame;
        caret = anchor = text.Length;
        shownSince = Time.Unscaled;
        Span<Vector3> corners = stackalloc Vector3[4];
        gameObject.rect.GetWorldCorners(corners);
        Vector2 min = ToScreen(corners[0]), max = ToScreen(corners[2]);
        Keyboard.StartText(new(min, max - min));
        Show();
    }

    Vector2 ToScreen(Vector3 world) =>
        CanvasPoint.ToScreen(gameObject.rect, gameObject.rect.World.Inverse().Apply(new Vector2(world.X, world.Y)));

    void End()
    {
        // Deactivate can come here twice, through OnDeselect and then directly; only the first
        // call raises Ended.
        if (!IsTyping)
            return;
        IsTyping = false;
        composition = "";
        Keyboard.StopText();
        Show();
        Ended.Raise(text);
    }

    protected internal override void OnUpdate()
    {
        if (!IsTyping)
            return;
        var before = (text, caret, anchor, composition);
        composition = Keyboard.Composition;
        // A field that types while something modal is open stands on it.
        var wasHidden = Modal.HidesInput;
        Modal.HidesInput = false;
        TakeTyped();
        // While a composition is open, arrows and Backspace belong to it and must not edit the
        // text as well.
        if (composition.Length == 0)
            UseKeys();
        // Put back, so that whatever updates after this field finds input hidden as before.
        Modal.HidesInput = wasHidden;
        if (before != (text, caret, anchor, composition))
            shownSince = Time.Unscaled;
        Show();
    }

    /// <summary>Puts in what was typed in this frame, once.</summary>
    void TakeTyped()
    {
        if (takenFrame == Time.Frame)
            return;
        takenFrame = Time.Frame;
        if (!IsReadOnly && Keyboard.Text.Length > 0)
            Insert(Keyboard.Text);
    }

    void UseKeys()
    {
        var selects = Keyboard.Held(KeyCode.Shift);
        // Without Shift, an arrow only drops the choice and goes to its edge: with anchor 2 and
        // caret 5, Left leads to 2, not 4.
        if (Keyboard.Typed(KeyCode.Left))
            MoveTo(caret != anchor && !selects ? Math.Min(caret, anchor) : Step(-1), selects);
        if (Keyboard.Typed(KeyCode.Right))
            MoveTo(caret != anchor && !selects ? Math.Max(caret, anchor) : Step(1), selects);
        if (Keyboard.Typed(KeyCode.Home))
            MoveTo(0, selects);
        if (Keyboard.Typed(KeyCode.End))
            MoveTo(text.Length, selects);
        if (!IsReadOnly && Keyboard.Typed(KeyCode.Backspace))
            Delete(-1);
        if (!IsReadOnly && Keyboard.Typed(KeyCode.Delete))
            Delete(1);
        if (!Keyboard.Held(KeyCode.Control) && !Keyboard.Held(KeyCode.Command))
            return;
        if (Keyboard.Typed(KeyCode.A))
        {
            anchor = 0;
            caret = text.Length;
        }
        if (Keyboard.Typed(KeyCode.C) && caret != anchor)
            Clipboard.Text = Chosen;
        // Choosing all and copying stay possible in a read-only field; cutting and pasting don't.
        if (IsReadOnly)
            return;
        if (Keyboard.Typed(KeyCode.X) && caret != anchor)
        {
            Clipboard.Text = Chosen;
            Delete(0);
        }
        if (Keyboard.Typed(KeyCode.V))
            Insert(Clipboard.Text);
    }

    string Chosen => text[Math.Min(caret, anchor)..Math.Max(caret, anchor)];

    /// <summary>The next place on one side. The two halves of a rare sign stay together.</summary>
    int Step(int way)
    {
        // In a text of "a", a surrogate pair and "b", Right from 1 reaches 2, inside the pair, and
        // goes on to 3; Left from 3 goes back to 1.
        var to = Math.Clamp(caret + way, 0, text.Length);
        return to > 0 && to < text.Length && char.IsLowSurrogate(text[to]) && char.IsHighSurrogate(text[to - 1]) ? to + way : to;
    }

    void MoveTo(int place, bool selects)
    {
        caret = place;
        if (!selects)
            anchor = place;
    }

    /// <summary>
    /// Works on a copy, so a long paste raises Changed once. Validate sees the text as built so
    /// far, and a refused character doesn't advance the place.
    /// </summary>
    void Insert(string typed)
    {
        var start = Math.Min(caret, anchor);
        var end = Math.Max(caret, anchor);
        var result = text.Remove(start, end - start);
        var at = start;
        foreach (var character in typed.ReplaceLineEndings(" "))
        {
            // The chosen letters are already gone from result, so they free room: with a limit of
            // 5, "hello" with "ell" chosen takes three more.
            if (CharacterLimit > 0 && result.Length >= CharacterLimit)
                break;
            var accepted = char.IsControl(character) ? '\0' : Validate?.Invoke(result, at, character) ?? character;
            if (accepted != '\0')
                result = result.Insert(at++, accepted.ToString());
        }
        // The limit must not leave half a sign.
        if (at > start && char.IsHighSurrogate(result[at - 1]) && (at == result.Length || !char.IsLowSurrogate(result[at])))
            result = result.Remove(--at, 1);
        Replace(result, at);
    }

    void Delete(int way)
    {
        // With nothing chosen, the anchor steps aside to choose one sign. At the end of the text
        // it can't move, so nothing is removed.
        if (caret == anchor)
            anchor = Step(way);
        var start = Math.Min(caret, anchor);
        var end = Math.Max(caret, anchor);
        Replace(text.Remove(start, end - start), start);
    }

    void Replace(string result, int place)
    {
        // Set before Changed is raised, so that handlers meet a caret that fits the new text.
        caret = anchor = place;
        if (result == text)
            return;
        text = result;
        Changed.Raise(text);
    }
}
