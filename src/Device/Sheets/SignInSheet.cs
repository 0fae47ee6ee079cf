/*
 * Collects a name and a pass phrase and answers with them as an account. Build makes the two
 * fields and, with a gamepad connected, a keyboard on the screen whose keys write into the field
 * held in written. OnUpdate keeps the confirm button in step with IsFilledIn, and Press checks the
 * same condition before it ends the sheet. SignInAs goes past the fields and answers with a given
 * account.
 */
namespace Orbolo.Device;

/// <summary>Asks for a name and a pass phrase.</summary>
sealed class SignInSheet : Sheet
{
    const int ShortestPhrase = 6;
    const float KeyHeight = 56, KeyGap = 6;

    static readonly string[] keyRows = ["abcdefghij", "klmnopqrst", "uvwxyz.-_!", "0123456789"];

    TextField name = null!, phrase = null!;

    /// <summary>The field that the keys on the screen write into.</summary>
    TextField written = null!;
    SheetButton confirm = null!;

    /// <summary>
    /// The name counts without outer spaces, the phrase exactly as typed: "abcde" is too short,
    /// "abcdef" is enough. Press trims the name in the same way.
    /// </summary>
    bool IsFilledIn => name.Text.Trim() is not "" && phrase.Text.Length >= ShortestPhrase;

    protected override void Build()
    {
        AddTitleAndMessage();
        name = AddField(SheetTexts.Get("Name"), 24);
        phrase = AddField(SheetTexts.Format("Pass phrase ({0} signs or more)", ShortestPhrase), 64);
        // Only the label shows dots, one for each character; phrase.Text keeps the real text for
        // the length check and the answer.
        phrase.TextLabel!.Preprocessor = static text => new string('•', text.Length);
        AddNote(SheetTexts.Get("Make one up. Don't use a real password."));
        // Must come before AddKeys, because WriteInto first takes the frame off the field in
        // written.
        written = name;
        if (Gamepad.IsConnected)
            AddKeys();
        confirm = AddButtons()[0];
        name.Submitted.Add(_ => phrase.Activate());
        phrase.Submitted.Add(_ => Press(0));
        if (!Gamepad.IsConnected)
            name.Activate();
    }

    /// <summary>For a player who has only a gamepad.</summary>
    void AddKeys()
    {
        foreach (var row in keyRows)
        {
            // Each key looks up written when it is pressed, so the same keys serve both fields
            // after a switch.
            var keys = AddKeyRow([.. row.Select(sign => ($"{sign}", (Action)(() => written.Text += sign)))]);
            if (row == keyRows[0])
                BeginAt(keys[0]);
        }
        AddKeyRow(
        [
            (SheetTexts.Get("Erase"), () => written.Text = written.Text[..Math.Max(0, written.Text.Length - 1)]),
            (SheetTexts.Get("Space"), () => written.Text += ' '),
            (SheetTexts.Get("Other field"), () => WriteInto(written == name ? phrase : name)),
        ]);
        // The last row left a gap of 6; this adds 18 to reach the usual 24.
        Filled += Gap - KeyGap;
        WriteInto(name);
    }

    SheetButton[] AddKeyRow((string Text, Action Press)[] keys)
    {
        // The last key needs no gap after it, so one is added before dividing. With 624 inside and
        // ten keys the step is 63 and a key is 57 wide; the last ends at 9 * 63 + 57 = 624.
        var step = (Inner + KeyGap) / keys.Length;
        var buttons = new SheetButton[keys.Length];
        foreach (var (i, key) in keys.Index())
        {
            var box = Card.Box(Flat.Grey, 14).Place(Edge + i * step, Filled, step - KeyGap, KeyHeight);
            box.Write(key.Text, 28, Flat.Ink, TextAlign.Centre).Shrinking().Rect.Stretch(4, 0, 4, 0);
            buttons[i] = AsButton(box, "Key " + key.Text, key.Press);
        }
        Filled += KeyHeight + KeyGap;
        return buttons;
    }

    void WriteInto(TextField field)
    {
        // The old frame goes first. On the first call both fields are name, and the other order
        // would leave it without a frame.
        written.Get<RoundBox>()!.FrameWidth = 0;
        written = field;
        var box = field.Get<RoundBox>()!;
        box.FrameColor = Flat.Teal;
        box.FrameWidth = 3;
    }

    protected override void OnUpdate()
    {
        if (confirm.Interactable != IsFilledIn)
            confirm.Interactable = IsFilledIn;
    }

    protected override void ReadKeys()
    {
        if (Keyboard.Down(KeyCode.Tab))
            (name.IsTyping ? phrase : name).Activate();
        base.ReadKeys();
    }

    internal void SignInAs(Credentials account) => End(new(0, Account: account));

    /// <summary>
    /// Submitting the phrase field calls this without the confirm button, so the condition is
    /// checked here too, and an incomplete entry keeps the sheet open.
    /// </summary>
    protected override void Press(int button)
    {
        if (button != 0)
            End(new(button));
        else if (IsFilledIn)
            End(new(0, Account: new(name.Text.Trim(), phrase.Text)));
    }
}
