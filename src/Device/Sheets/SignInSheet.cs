namespace Orbolo.Device;

/// <summary>Asks for a name and a pass phrase.</summary>
sealed class SignInSheet : Sheet
{
    const int ShortestPhrase = 6;

    TextField name = null!, phrase = null!;
    SheetButton confirm = null!;

    bool IsFilledIn => name.Text.Trim() is not "" && phrase.Text.Length >= ShortestPhrase;

    protected override void Build()
    {
        AddTitleAndMessage();
        name = AddField("Name", 24);
        phrase = AddField($"Pass phrase ({ShortestPhrase} signs or more)", 64);
        phrase.TextLabel!.Preprocessor = static text => new string('•', text.Length);
        AddNote("Make one up. Don't use a real password.");
        confirm = AddButtons()[0];
        name.Submitted.Add(_ => phrase.Activate());
        phrase.Submitted.Add(_ => Press(0));
        name.Activate();
    }

    protected override void OnUpdate()
    {
        if (confirm.Interactable != IsFilledIn) confirm.Interactable = IsFilledIn;
    }

    protected override void ReadKeys()
    {
        if (Keyboard.Down(KeyCode.Tab)) (name.IsTyping ? phrase : name).Activate();
        base.ReadKeys();
    }

    internal void SignInAs(Credentials account) => End(new(0, Account: account));

    protected override void Press(int button)
    {
        if (button != 0) End(new(button));
        else if (IsFilledIn) End(new(0, Account: new(name.Text.Trim(), phrase.Text)));
    }
}
