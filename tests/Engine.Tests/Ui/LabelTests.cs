/*
 * Lays out labels and checks the letters, lines and sizes that come out. Write makes a label in
 * the middle of the canvas, and Shown reads its letters back in the order in which they stand on
 * the line, from left to right. Layout happens on demand: asking for letters, bounds or line
 * counts right after a change gives the new state without a frame. The tests avoid fixed widths of
 * letters by comparing with PreferredWidth and SizeFor or by using letters as wide as the font
 * size.
 */
namespace Orbolo.Tests;

public class LabelTests : UiTest
{
    Label Write(string text, float width = 600, float height = 200)
    {
        var label = Make<Label>(0, 0, width, height);
        label.Font = Font();
        label.Text = text;
        return label;
    }

    static string Shown(Label label) => string.Concat(Enumerable.Range(0, label.LetterCount).Select(i => label.LetterAt(i).Character));

    /// <summary>
    /// A tag that can't be read stays as text, whereas a known closing tag with nothing to close
    /// just disappears. Closing tags needn't come in the order of their opening ones. A picture
    /// counts as one letter, U+FFFC.
    /// </summary>
    [Theory]
    [InlineData("<color=#F74600>a</color>b", "ab")]
    [InlineData("a < b, c > d", "a < b, c > d")]
    [InlineData("<noparse><b></noparse></b>x", "<b>x")]
    [InlineData("<size=50%>a<color=red>b</size>c</color></color></link>", "abc")]
    [InlineData("<color=#zz>a<size=>b<size=NaN>c<sprite=x><", "<color=#zz>a<size=>b<size=NaN>c<sprite=x><")]
    [InlineData("<", "<")]
    [InlineData("<>", "<>")]
    [InlineData("</>a<//b>", "</>a<//b>")]
    [InlineData("a<sprite=99>b<sprite=0", "a\uFFFCb<sprite=0")]
    public void Tags_are_read_and_broken_ones_stay_in_the_text(string text, string shown) => Assert.Equal(shown, Shown(Write(text)));

    [Fact]
    public void Letters_show_even_when_those_drawn_in_advance_are_damaged()
    {
        var fonts = Directory.CreateDirectory(Path.Combine(Folder, "fonts")).FullName;
        File.Copy(FindFont("Baloo2-Bold"), Path.Combine(fonts, "Face.ttf"));
        var glyphs = Enumerable.Range(0, 500).Select(id => new FontGlyph(id, 0, 0, 0, 8, 8, 0, 8));
        // The file has to be closed before the font is loaded from it, so the using covers just
        // this one statement.
        using (var json = File.Create(Path.Combine(fonts, "Face.font.json")))
            new FontFile("Face", "Face.ttf", [], [new("Face-0.field", 64, 64)], [.. glyphs]).Write(json);
        // These 100 bytes can't be read as the 64 by 64 page that the font file names. The label
        // must still show its letters, and the failure is reported.
        File.WriteAllBytes(Path.Combine(fonts, "Face-0.field"), new byte[100]);

        var label = Write("ab");
        label.Font = Assets.Load<FontAsset>("Face");
        Frame();
        Assert.Equal("ab", Shown(label));
        ExpectFailure("Face-0.field can't be read");
    }

    [Fact]
    public void Even_lines_leave_no_word_alone_and_take_no_more_room()
    {
        var label = Write("one two one two one two");
        // Slightly too narrow for one line, so the last word would stand alone on a second one.
        // Evened out, the lines hold three words each, about half of the full width, hence the
        // limit of 0.55.
        label.Rect.SizeDelta = new(label.PreferredWidth - 4, 200);
        var uneven = label.TextBounds;
        label.EvensLines = true;
        Assert.Equal((2, uneven.Height), (label.LineCount, label.TextBounds.Height));
        Assert.InRange(label.TextBounds.Width, 0, label.PreferredWidth * .55f);
    }

    /// <summary>
    /// The letters are as wide as the font size, so a width divided by it counts letters. With room
    /// for 6, the phrases of 4, 5 and 3 letters need three lines. If just two fit, the text is
    /// broken between any letters, into 6 and 6.
    /// </summary>
    [Theory]
    [InlineData("レベルをクリアしてゴール", 10, 2, 2, 9)] // レベルをクリアして / ゴール
    [InlineData("レベルをクリアしてゴール", 6, 3, 3, 5)] // レベルを / クリアして / ゴール
    [InlineData("レベルをクリアしてゴール", 6, 2, 2, 6)] // the third line has no room
    [InlineData("報酬をもらおう", 5, 2, 2, 4)] // 報酬を / もらおう
    public void Japanese_breaks_between_phrases_where_there_is_room(string text, int room, int linesOfRoom, int lines, int longestLine)
    {
        var label = Write(text);
        label.Font = Font("MPlusRounded1c-ExtraBold");
        // The half letter and half line keep rounding from deciding what fits. A line is 1.2 times
        // the font size high.
        label.Rect.SizeDelta = new((room + .5f) * label.FontSize, (linesOfRoom + .5f) * 1.2f * label.FontSize);
        Assert.Equal(lines, label.LineCount);
        Assert.Equal(longestLine, label.TextBounds.Width / label.FontSize, .3);
    }

    /// <summary>
    /// The text is 4 too wide for one line, and its widest line is the first. After letters the
    /// hyphen may end a line; after a digit the whole figure moves down.
    /// </summary>
    [Theory]
    [InlineData("top ab-ba", "top ab-")]
    [InlineData("the top 3-ba", "the top")]
    public void A_line_may_end_after_a_hyphen_but_not_within_an_inflected_figure(string text, string firstLine)
    {
        var label = Write(text);
        label.Rect.SizeDelta = new(label.PreferredWidth - 4, 200);
        Assert.Equal(label.SizeFor(firstLine).X, label.TextBounds.Width, 1);
    }

    [Fact]
    public void Tags_change_size_and_colour_of_their_letters_only()
    {
        var label = Write("a<size=40>b</size><size=50%>c</size>d");
        label.FontSize = 20;
        // The plain number sets the size itself, and the percentage is taken of the label's 20,
        // giving 10. After each closing tag the size is 20 again.
        Assert.Equal([20, 40, 10, 20], Enumerable.Range(0, 4).Select(i => label.LetterAt(i).Size));
    }

    [Fact]
    public void Lines_break_between_words_and_the_size_follows_the_room()
    {
        var label = Write("one two three four");
        label.FontSize = 30;
        var whole = label.PreferredWidth;
        Assert.Equal(whole, label.SizeFor("one two three four").X, 1e-3);
        Assert.True(label.SizeFor("one two three four five").X > whole);
        // One line is 30 * 1.2 = 36 high. With one unit less than the full width the text needs
        // two lines, 72.
        Assert.Equal(36, label.PreferredHeight, 1e-3);
        Assert.Equal(72, label.HeightAt(whole - 1), 1e-3);
        label.Rect.SizeDelta = new(whole / 2, 60);
        Assert.InRange(label.LineCount, 2, 3);
        label.AutoSizes = true;
        label.FontSizeMin = 10;
        label.FontSizeMax = 80;
        // At size 30 two lines would be 72 high and the room has 60, so the size has to shrink,
        // but not all the way down to its minimum.
        Assert.InRange(label.ShownFontSize, 18, 30);
        Assert.True(label.TextBounds.Width <= whole / 2 + .1f && label.TextBounds.Height <= 60.1f);
    }

    /// <summary>
    /// Cutting takes letters out of the layout itself, so Shown gives the shorter text. The dots
    /// need room too and replace more than the one letter, and no space is left before them.
    /// </summary>
    [Theory]
    [InlineData(TextOverflow.Show, "a long line of text")]
    [InlineData(TextOverflow.Truncate, "a long l")]
    [InlineData(TextOverflow.Ellipsis, "a long…")]
    public void What_does_not_fit_is_shown_cut_or_replaced_by_dots(TextOverflow overflow, string shown)
    {
        var label = Write("a long line of text", 90, 40);
        label.Wraps = false;
        label.FontSize = 26;
        label.Overflow = overflow;
        Assert.Equal(shown, Shown(label));
        if (overflow != TextOverflow.Show)
            Assert.True(label.TextBounds.Width <= 90);
    }

    [Fact]
    public void A_text_that_was_measured_before_it_came_to_its_canvas_has_the_size_of_the_others()
    {
        var early = GameObject.Rect("early").Add<Label>();
        early.Font = Font();
        early.Text = "text";
        early.Rect.SizeDelta = new(600, 200);
        // Asking for the lines forces a layout while there is no canvas yet. That result must not
        // be kept when the label moves to one.
        Assert.Equal(1, early.LineCount);
        early.transform.SetParent(Canvas.transform, keepWorld: false);
        Assert.Equal(Write("text").TextBounds.Size, early.TextBounds.Size);
    }

    [Fact]
    public void An_emptied_text_without_room_is_laid_out_too()
    {
        var label = Write("<b>a</b> <u>b</u>", 0, 40);
        // With a width of 0, the dots and the margin find no room at all. The first layout has
        // letters and an underline, and none of them may be left once the text is empty.
        label.Overflow = TextOverflow.Ellipsis;
        label.Margin = new(5);
        Shown(label);
        label.Text = "";
        Assert.Equal("", Shown(label));
    }

    /// <summary>
    /// The expected texts are written as they stand from left to right. Without the flag, the first
    /// letter with a direction decides for the whole text, and an invisible mark counts as such a
    /// letter. Digits keep their order inside words read from the right, and so does a sign before
    /// its number.
    /// </summary>
    [Theory]
    [InlineData("שלום 123", false, "123 םולש")]
    [InlineData("abc שלום def", false, "abc םולש def")]
    [InlineData("1ש 30ם!", false, "!ם30 ש1")]
    [InlineData("<sprite=0> 1ש", false, "ש1 \uFFFC")]
    [InlineData("שלום Orbolo 42!", true, "!Orbolo 42 םולש")]
    [InlineData("+3", true, "+3")]
    [InlineData("\u200Eשלום joined!", false, "\u200Eםולש joined!")]
    [InlineData("\u200FMax שלום!", false, "!םולש Max\u200F")]
    public void Words_of_both_directions_stand_as_they_are_read(string text, bool isRightToLeft, string shown)
    {
        var label = Write(text);
        label.Font = Font("MPlusRounded1c-ExtraBold");
        label.IsRightToLeft = isRightToLeft;
        Assert.Equal(shown, Shown(label));
    }

    [Theory]
    [InlineData("<sprite=0>1", false)]
    [InlineData("ש <sprite=0>1", true)]
    public void A_picture_keeps_its_distance_from_the_number_after_it(string text, bool isRightToLeft)
    {
        var label = Write(text);
        label.Font = Font("MPlusRounded1c-ExtraBold");
        label.IsRightToLeft = isRightToLeft;
        var at = Shown(label).IndexOf('\uFFFC');
        var picture = label.CornersOf(at);
        var letter = label.LetterAt(at);
        // The gap is part of the picture's own letter and lies on the side where the number
        // follows: right of the picture, or left of it when the text is read from the right.
        Assert.Equal(.08f * letter.Size, isRightToLeft ? picture[0].X - letter.Left : letter.Right - picture[2].X, 1e-2);
    }

    [Fact]
    public void A_fallback_added_later_shows_in_every_label()
    {
        // A copy, because the font is shared with other labels. The last check makes sure that the
        // shared one hasn't got the fallback.
        var font = Font().Copy("test");
        var label = Write("日本");
        label.Font = font;
        var boxes = label.PreferredWidth;
        Assert.False(font.HasGlyph('日'));
        font.Fallbacks.Add(Font("MPlusRounded1c-ExtraBold"));
        Assert.True(font.HasGlyph('日'));
        // The label isn't told of the change and must still measure anew. Both letters are as wide
        // as the font size, which the boxes shown for missing letters were not.
        Assert.Equal(2 * label.FontSize, label.PreferredWidth, .5);
        Assert.NotEqual(boxes, label.PreferredWidth);
        Assert.False(Font().HasGlyph('日'));
    }

    [Fact]
    public void Letters_can_be_moved_until_the_text_is_laid_out_again()
    {
        var rebuilt = 0;
        Label.Rebuilt += _ => rebuilt++;
        var label = Write("wave");
        var before = label.CornersOf(1)[0];
        // Writes into the label's own corners. The frame after it must not lay the text out again,
        // as that would undo the move; Rebuild does so on purpose.
        label.CornersOf(1)[0] += new Vector2(0, 10);
        Frame();
        Assert.Equal((1, 10), (rebuilt, label.CornersOf(1)[0].Y - before.Y));
        label.Rebuild();
        Assert.Equal((2, before), (rebuilt, label.CornersOf(1)[0]));
    }

    [Fact]
    public void A_link_is_found_under_the_pointer()
    {
        var label = Write("read the <link=\"terms\">terms</link>");
        label.Align = TextAlign.Left;
        var end = label.TextBounds.Max.X;
        // The text starts at -300, the left edge of a label 600 wide. So -290 lies on the first
        // word, and 20 before the end lies on the link.
        Assert.Equal("terms", label.LinkAt(At(end - 20, 0)));
        Assert.Null(label.LinkAt(At(-290, 0)));
    }

    [Fact]
    public void A_text_that_changes_every_frame_allocates_nothing()
    {
        var label = Write("");
        var batch = new Batch();
        // Built before counting, so that making the strings isn't measured. The texts have the
        // same length, two and three digits each, so no later one needs more room.
        var texts = Enumerable.Range(0, 50)
            .Select(i => $"<color=#F74600>{i:00}</color> of 50 orbs fell, {999 - i} are left here").ToArray();
        long Pass()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            foreach (var text in texts)
            {
                label.SetText(text);
                Layout.Flush();
                batch.Begin();
                label.Draw(batch);
                batch.End();
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // Two passes let the buffers grow to their size; the third has to do without new memory.
        Pass();
        Pass();
        Assert.Equal(0, Pass());
    }
}
