/*
 * Checks that a text field scrolls along with typing: the last letter of a message too long for
 * the field must lie inside the window that clips the label.
 */
namespace Orbolo.Tests;

public class FieldTests : UiTest
{
    [Fact]
    public void The_end_of_a_long_message_is_seen_while_it_is_written()
    {
        TextField? field = null;
        new Template("Chat", () =>
        {
            var root = new GameObject("Screen");
            field = root.transform.CanvasBelow().TextField("Write a message");
            return root;
        }).Create();
        field!.Activate();
        for (var word = 0; word < 12; word++)
        {
            InputQueue.Type("bubble ");
            Frame(2);
        }
        var label = field.TextLabel!;
        var last = label.LetterAt(label.LetterCount - 1);
        // Twelve words of seven characters make 84, so the last letter drawn must be number 83:
        // the trailing space counts.
        Assert.Equal(field.Text.Length - 1, last.Index);
        var window = (RectTransform)label.transform.Parent!;
        Assert.InRange(label.Rect.LocalPosition.X + last.Right, window.Rect.Min.X, window.Rect.Max.X);
    }
}
