/*
 * Checks typing, selection, limits and confirming in a TextField. The constructor builds a field
 * with its label and leaves it closed, so a test opens it by a click or by Activate. Keys and text
 * go through InputQueue and reach the field when a frame runs.
 */
namespace Orbolo.Tests;

public class TextFieldTests : UiTest
{
    readonly TextField field;

    public TextFieldTests()
    {
        field = Make<Image>(0, 0, 300, 60).Add<TextField>();
        var label = Make<Label>(0, 0, 300, 60, field.transform);
        label.Font = Font();
        label.Align = TextAlign.Left;
        field.TextLabel = label;
        Frame();
    }

    /// <summary>
    /// Takes strings as typed text and anything else as a KeyCode; another type fails in the cast.
    /// A key goes down and up before the frames run, so a key to be held, such as Shift, is pressed
    /// by the caller.
    /// </summary>
    void Type(params object[] keys)
    {
        foreach (var key in keys)
        {
            if (key is string text)
                InputQueue.Type(text);
            else
            {
                InputQueue.KeyDown((KeyCode)key);
                InputQueue.KeyUp((KeyCode)key);
            }
            Frame(2);
        }
    }

    [Fact]
    public void A_click_opens_the_field_and_keys_edit_its_text()
    {
        Type("lost");
        InputQueue.Click(At(0, 0));
        Frame(3);
        Assert.True(field.IsTyping && Keyboard.IsTakingText);
        // The text grows from "fox" to "fobx", "A fobx" and "A fob". The closing tag stays as
        // plain letters.
        Type("fox", KeyCode.Left, "b", KeyCode.Home, "A ", KeyCode.End, KeyCode.Backspace, "</b>");
        Assert.Equal("A fob</b>", field.Text);
        // The field reaches 150 to each side of the middle, so this click lands outside it and
        // closes it.
        InputQueue.Click(At(300, 0));
        Frame(3);
        Assert.False(field.IsTyping || Keyboard.IsTakingText);
        Type("lost");
        Assert.Equal("A fob</b>", field.Text);
    }

    [Fact]
    public void Chosen_letters_are_replaced_and_copied()
    {
        field.Text = "seven foxes";
        field.Activate();
        InputQueue.KeyDown(KeyCode.Shift);
        // The caret starts at the end, so five steps to the left choose "foxes", which Control and
        // X then take out for pasting.
        for (var i = 0; i < 5; i++)
            Type(KeyCode.Left);
        InputQueue.KeyUp(KeyCode.Shift);
        InputQueue.KeyDown(KeyCode.Control);
        Type(KeyCode.X);
        InputQueue.KeyUp(KeyCode.Control);
        Type("owls ");
        InputQueue.KeyDown(KeyCode.Control);
        Type(KeyCode.V);
        Assert.Equal("seven owls foxes", field.Text);
    }

    [Fact]
    public void The_limit_and_the_check_hold_for_every_way_in()
    {
        field.CharacterLimit = 5;
        // Returning '\0' refuses a letter.
        field.Validate = (text, at, c) => char.IsDigit(c) ? c : '\0';
        field.Activate();
        var changes = 0;
        var submitted = "";
        field.Changed.Add(_ => changes++);
        field.Submitted.Add(text => submitted = text);
        Type("12ab3\n", "4567");
        // Each typed piece counts as one change: the first leaves "123", the second is cut to
        // "12345" by the limit.
        Assert.Equal(("12345", 2), (field.Text, changes));
        field.SetWithoutEvent("9");
        Assert.Equal(2, changes);
        Type(KeyCode.Enter);
        Assert.Equal(("9", false), (submitted, field.IsTyping));
    }

    [Fact]
    public void What_was_typed_in_the_frame_of_the_confirm_key_is_confirmed_too()
    {
        var confirmed = "";
        field.Submitted.Add(text => confirmed = text);
        field.Activate();
        Frame();
        // Text and key wait in the same frame, so the text has to go in before Enter confirms it.
        InputQueue.Type("Ada");
        InputQueue.KeyDown(KeyCode.Enter);
        Frame();
        Assert.Equal(("Ada", "Ada"), (confirmed, field.Text));
    }
}
