/*
 * Cycles a label through a list of text keys on a timer. SetTextData has to come first, as it
 * supplies the list; PlayTextSwitch then shows a text at once and sets isPlaying, which lets
 * OnUpdate count the time. Both the first text and the later ones go through ChangeText, which
 * moves curIdx on.
 */
namespace Orbolo;

/// <summary>Shows the texts of a list one after the other, again and again.</summary>
public class TextSwitchHandler : Component
{
    [Bound] internal Label textComponent = null!;

    /// <summary>Seconds between two texts.</summary>
    [Bound] internal float duration;

    string[]? textList;
    float elapsedTime;
    /// <summary>
    /// Starts one before the first text, since ChangeText moves on before it writes: (-1 + 1) % 3
    /// is 0.
    /// </summary>
    int curIdx = -1;
    bool isPlaying;

    /// <param name="setTextList">Keys of the texts.</param>
    public ZelqResult SetTextData(string[]? setTextList)
    {
        if (!Validator.Validate(setTextList is { Length: > 0 }, "TextSwitchHandler setTextList is null or empty"))
            return ZelqResult.Failure;
        textComponent.Text = "";
        textList = setTextList;
        return ZelqResult.Success;
    }

    public ZelqResult PlayTextSwitch()
    {
        isPlaying = true;
        return ChangeText();
    }

    protected override void OnCreate()
    {
        // If PlayTextSwitch ran before this, its text is already in the label and must not be
        // wiped.
        if (!isPlaying)
            textComponent.Text = "";
    }

    protected override void OnUpdate()
    {
        if (!isPlaying)
            return;
        elapsedTime += Time.Delta;
        if (elapsedTime < duration)
            return;
        // Time beyond the duration is dropped, so a long frame brings one change and not several.
        elapsedTime = 0;
        ChangeText();
    }

    ZelqResult ChangeText()
    {
        if (!this.IsAlive() || textComponent == null
            || !Validator.Validate(textList is not null, "TextSwitchHandler.ChangeText::there are no texts yet"))
            return ZelqResult.Failure;
        // The index survives a new list, and the remainder keeps it in range: after index 4 of
        // five texts, a list of three goes on at 5 % 3 = 2.
        curIdx = (curIdx + 1) % textList.Length;
        textComponent.Write(textList[curIdx]);
        return ZelqResult.Success;
    }
}
