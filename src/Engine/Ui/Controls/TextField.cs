namespace Orbolo.Engine;

/// <summary>One line that the player types. It takes text while it is selected.</summary>
public partial class TextField : Selectable, IPointerClick, IDrag, ISubmit, ICancel
{
    string text = "";
    Label? label;

    /// <summary>Shows the text. It stands at the left, on one line, inside the field or a clip of it.</summary>
    public Label? TextLabel
    {
        get => label;
        set
        {
            label = value;
            if (value is not null)
            {
                value.ReadsTags = false;
                value.Wraps = false;
            }
            Show();
        }
    }

    /// <summary>Shown while the field is empty.</summary>
    public CanvasGraphic? Placeholder { get; set; }

    /// <summary>Stands where the next letter goes; made when there is none.</summary>
    public CanvasGraphic? Caret { get; set; }

    /// <summary>Lies behind the chosen letters; made when there is none.</summary>
    public CanvasGraphic? Highlight { get; set; }

    /// <summary>How many characters fit; 0 for any number.</summary>
    public int CharacterLimit { get; set; }

    /// <summary>Asked for each typed character, with the text and the place: answers what is put there, or '\0' for nothing.</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    public bool IsReadOnly { get; set; }

    /// <summary>Whether it is taking text now.</summary>
    public bool IsTyping { get; private set; }

    public Signal<string> Changed { get; private set; } = new();

    /// <summary>Raised by the confirm key.</summary>
    public Signal<string> Submitted { get; private set; } = new();

    /// <summary>Raised when the field stops taking text, for whatever reason.</summary>
    public Signal<string> Ended { get; private set; } = new();

    public string Text { get => text; set => Set(value ?? "", tell: true); }

    public void SetWithoutEvent(string value) => Set(value ?? "", tell: false);

    /// <summary>Begins to take text, with the caret at the end.</summary>
    public void Activate()
    {
        if (!IsActiveAndEnabled || !IsInteractable)
            return;
        EventSystem.Select(gameObject);
        if (!IsTyping)
            Begin();
    }

    public void Deactivate()
    {
        if (ReferenceEquals(EventSystem.Selected, gameObject))
            EventSystem.Select(null);
        End();
    }

    protected override bool IsSelectedByPointer => true;

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (e.IsPrimary && IsTyping)
            caret = anchor = IndexAt(e.Position);
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (!e.IsPrimary || !IsInteractable)
            return;
        if (!IsTyping)
            Activate();
        else if (e.ClickCount > 1)
            (anchor, caret) = (0, text.Length);
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (IsTyping && e.IsPrimary)
            caret = IndexAt(e.Position);
    }

    public override void OnDeselect()
    {
        base.OnDeselect();
        End();
    }

    public override void OnMove(Vector2 direction)
    {
        if (!IsTyping)
            base.OnMove(direction);
    }

    public virtual void OnSubmit()
    {
        if (!IsTyping)
        {
            Activate();
            return;
        }
        // The key that chooses among suggestions doesn't confirm the text.
        if (Keyboard.Composition.Length > 0)
            return;
        TakeTyped();
        Submitted.Raise(text);
        Deactivate();
    }

    public virtual void OnCancel() => Deactivate();

    void Set(string value, bool tell)
    {
        value = value.ReplaceLineEndings(" ");
        if (CharacterLimit > 0 && value.Length > CharacterLimit)
            value = value[..(CharacterLimit - (char.IsHighSurrogate(value[CharacterLimit - 1]) ? 1 : 0))];
        if (value == text)
            return;
        text = value;
        caret = Math.Min(caret, text.Length);
        anchor = Math.Min(anchor, text.Length);
        Show();
        if (tell)
            Changed.Raise(text);
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    protected internal override void OnDisable()
    {
        End();
        base.OnDisable();
    }
}
