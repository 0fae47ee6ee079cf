/*
 * Builds a modal card over the game, slides it in from below and gives back one Answer through a
 * task. Show makes the layer, sets the question, opens the modal and calls Assemble, which draws
 * curtain and card and lets the subclass fill the card in Build. The helpers share Filled: each
 * part is placed there and moves it on, and the card's height is taken from it after Build.
 * Buttons and the back key arrive at End, which settles the answer once and removes the sheet.
 */
namespace Orbolo.Device;

/// <summary>A screen of the device. It slides up over the game, takes all input and answers once; parts are stacked from the top.</summary>
abstract class Sheet : Component
{
    protected const float Edge = 48, Gap = 24;
    const float ButtonHeight = 96, Radius = 40, SlideSeconds = 0.2f;

    /// <summary>The game has dialogs above its own screen lock, and their links open pages.</summary>
    const int AboveTheGame = ushort.MaxValue;

    readonly Completion<Answer> answer = new();

    /// <summary>Where keys and gamepad begin.</summary>
    Selectable? firstControl;

    protected Question Question { get; private set; } = null!;

    /// <summary>
    /// Null until Assemble makes it, right before Build; the helpers that add parts need it.
    /// </summary>
    protected RoundBox Card { get; private set; } = null!;

    /// <summary>How far down the card is filled.</summary>
    protected float Filled { get; set; } = 36;

    /// <summary>It stands in the middle instead of on the lower edge.</summary>
    protected virtual bool Floats => false;

    protected float Width => Floats ? 656 : Screen.LayoutWidth;

    protected float Inner => Width - 2 * Edge;

    internal static Task<Answer> Show<T>(Question question) where T : Sheet, new()
    {
        var root = Flat.Layer(typeof(T).Name, AboveTheGame);
        root.Add<UiRaycaster>();
        Sheet sheet = root.Add<T>();
        // Add makes the component without arguments, so the question is set here, before Assemble
        // and Build read it.
        sheet.Question = question;
        Modal.Open(root, sheet.ReadKeys);
        sheet.Assemble();
        return sheet.answer.Task;
    }

    protected abstract void Build();

    void Assemble()
    {
        var curtain = this.Box(Flat.Curtain, 0);
        curtain.Rect.Stretch();
        Card = this.Box(Tint.White, Radius);
        if (Question.Tag is not "")
            AddTag();
        Build();

        // The lower corners of a sheet on the edge lie outside of the window.
        var hidden = Floats ? 0 : Radius;
        var rect = Card.Rect;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(0.5f, Floats ? 0.5f : 0);
        rect.SizeDelta = new(Width, Filled + 20 + hidden);
        // Starts with the card wholly below the edge. With Filled at 500 a sheet on the edge is
        // 560 high and moves from -560 to -40, which leaves the lower 40 with the round corners
        // out of view. Unscaled time lets it slide while the game's time stands still.
        Tween.MoveAnchored(rect, new(0, Floats ? -Screen.LayoutHeight : -rect.SizeDelta.Y), new(0, -hidden), SlideSeconds).Unscaled();
        Tween.Alpha(curtain, 0, Flat.Curtain.A, SlideSeconds).Unscaled();
    }

    void AddTag()
    {
        var pill = Card.Box(Flat.Ink, 22);
        var label = pill.Write(Question.Tag, 22, Tint.White, TextAlign.Centre);
        label.Rect.Stretch();
        // The pill is as wide as its text plus 52, so the label is written before the pill is
        // placed.
        pill.Place(Floats ? 28 : Edge, Filled, label.PreferredWidth + 52, 44);
        Filled += 44 + Gap;
    }

    /// <summary>Puts something below what is there.</summary>
    protected T Stack<T>(T part, float height) where T : Component
    {
        part.Place(Edge, Filled, Inner, height);
        // Points to the next free place. The gap is added after the last part too, and Assemble
        // counts it in the card's height.
        Filled += height + Gap;
        return part;
    }

    protected Label Paragraph(string text, float size, Tint colour)
    {
        var label = Card.Write(text, size, colour, Flat.SideOf(text));
        label.Wraps = true;
        return Stack(label, label.HeightAt(Inner));
    }

    protected void AddTitleAndMessage()
    {
        if (Question.Title is not "")
            Paragraph(Question.Title, 38, Flat.Ink);
        // Moves the message 12 closer to the title. It also happens without a title: a sheet with
        // no tag then starts its message at 24 instead of 36.
        Filled -= Gap / 2;
        if (Question.Message is not "")
            Paragraph(Question.Message, 26, Flat.Soft);
    }

    protected void AddNote(string text)
    {
        var note = Stack(Card.Box(Flat.Mint, 24), 96);
        note.Box(Flat.DeepTeal, 24).Place(26, 24, 48, 48).Write("i", 34, Tint.White, TextAlign.Centre).Rect.Stretch();
        note.Write(text, 27, Flat.DeepTeal, TextAlign.Left).Shrinking().Rect.Stretch(92, 8, 20, 8);
    }

    protected TextField AddField(string hint, int limit)
    {
        var box = Stack(Card.Box(Flat.Mint, 24), 80);
        box.gameObject.Name = hint;
        // The texts lie in a clipped window inside the box, so a long entry doesn't run over its
        // edges.
        var window = box.Make<ClipBox>();
        window.gameObject.rect.Stretch(24, 0, 24, 0);
        var field = box.Add<TextField>();
        field.Placeholder = window.Write(hint, 28, Flat.Soft with { A = 0.6f }, TextAlign.Left);
        field.TextLabel = window.Write("", 30, Flat.Ink, TextAlign.Left);
        field.Placeholder.Rect.Stretch();
        field.TextLabel.Rect.Stretch();
        field.TargetGraphic = box;
        field.CharacterLimit = limit;
        field.SelectedTint = new(0.9f, 0.96f, 0.96f);
        // The first control made keeps this role; later fields and the buttons take it only when
        // Live gives null. BeginAt overrides that.
        firstControl = firstControl.Live() ?? field;
        return field;
    }

    /// <summary>Keys and gamepad begin here, whatever came before.</summary>
    protected void BeginAt(Selectable control) => firstControl = control;

    /// <summary>The positive button stands on the right.</summary>
    protected SheetButton[] AddButtons()
    {
        var texts = Question.Buttons;
        // The gaps between the buttons come off first. On a floating sheet Inner is 560, so two
        // buttons are (560 - 24) / 2 = 268 wide; the first stands at 340 and the second to its
        // left at 48.
        var width = (Inner - Gap * (texts.Length - 1)) / texts.Length;
        var buttons = new SheetButton[texts.Length];
        for (var i = 0; i < texts.Length; i++)
        {
            // The closure needs its own copy. The loop variable is shared, so without it each
            // button would report the number of texts.
            var number = i;
            var box = Card.Box(i == 0 ? Flat.Green : Flat.Grey, 28)
                .Place(Width - Edge - width - i * (width + Gap), Filled + 8, width, ButtonHeight);
            box.Write(texts[i], 34, i == 0 ? Tint.White : Flat.Ink, TextAlign.Centre).Shrinking().Rect.Stretch(16, 8, 16, 8);
            buttons[i] = AsButton(box, texts[i], () => Press(number));
        }
        Filled += 8 + ButtonHeight + Gap;
        firstControl = firstControl.Live() ?? buttons[0];
        return buttons;
    }

    protected static SheetButton AsButton(RoundBox box, string name, Action click)
    {
        box.gameObject.Name = name;
        var button = box.Add<SheetButton>();
        button.Clicked.Add(click);
        return button;
    }

    /// <summary>
    /// The answer carries the button's index in Question.Buttons. Subclasses override this to check
    /// or add something before they call End.
    /// </summary>
    protected virtual void Press(int button) => End(new(button));

    /// <summary>The back key.</summary>
    protected virtual void Back() => End(new(-1));

    protected void End(Answer result)
    {
        // A second call, such as a click after the back key, stops here. The answer is set before
        // the object is destroyed, so the -1 from OnDestroy can't replace it.
        if (!answer.TrySetResult(result))
            return;
        Modal.Close(gameObject);
        gameObject.SetActive(false);
        Destroy(gameObject);
    }

    /// <summary>
    /// The back key goes first. Otherwise the first control is selected, but only while nothing is
    /// selected and the player shows a wish to navigate, so a selection already made stays.
    /// Subclasses add their own keys and then call this.
    /// </summary>
    protected virtual void ReadKeys()
    {
        if (Keyboard.Down(KeyCode.Escape) || Gamepad.Down.HasFlag(PadButtons.East))
            Back();
        else if (EventSystem.Selected == null && firstControl != null && WantsToNavigate())
            EventSystem.Select(firstControl.gameObject);
    }

    /// <summary>
    /// The keys up and down don't count here; PageSheet scrolls with them.
    /// </summary>
    static bool WantsToNavigate() =>
        Gamepad.IsConnected || Keyboard.Down(KeyCode.Enter) || Keyboard.Down(KeyCode.Tab) || Keyboard.Down(KeyCode.Left)
        || Keyboard.Down(KeyCode.Right);

    /// <summary>
    /// Covers a sheet that is destroyed without End: whoever awaits the task gets -1, as for the
    /// back key, instead of waiting forever. After End the answer is already set and stays.
    /// </summary>
    protected override void OnDestroy()
    {
        Modal.Close(gameObject);
        answer.TrySetResult(new(-1));
    }
}
