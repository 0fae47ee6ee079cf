/*
 * Drives the level editor by its buttons, fields, keys and mouse strokes, and compares the board
 * and the level files with boards written as text. LevelOf turns such a text into a level and
 * Drawn into the editor's own spelling, so that an expectation can be set against Board.
 * OpenEditor stores the given levels and opens the first of them; afterwards each test works on
 * that level or moves to a neighbour. Alerts are read from World.Questions in the order in which
 * they were asked.
 */
namespace Orbolo.Tests;

public class EditorJourney : DeskJourney
{
    static Data.Level LevelOf(string board, int number = 1)
    {
        var level = EditLevelConditions.CreateEmptyLevel();
        (level.bubbles, level.covers) = BoardText.Read(board);
        level.levelNumber = number;
        return level;
    }

    /// <summary>
    /// Reading and writing the text again brings it into the one form that Board has, however
    /// loosely the test spelled it.
    /// </summary>
    static string Drawn(string board) => BoardText.Write(LevelOf(board));

    /// <summary>
    /// Throws while nothing has been asked, so use it only after a first alert.
    /// </summary>
    string LastAlert => World.Questions[^1].Title;

    void Undo() => Holding(KeyCode.Control, () => Key(KeyCode.Z));

    /// <summary>
    /// Undo already holds Control, so this presses Control, Shift and Z together.
    /// </summary>
    void Redo() => Holding(KeyCode.Shift, Undo);

    /// <summary>
    /// Clears the field from its end with six backspaces, so a longer content would keep its
    /// beginning. Enter hands the value over.
    /// </summary>
    void Write(string field, string text)
    {
        Tap(field + " field");
        Key(KeyCode.End);
        for (var letter = 0; letter < 6; letter++)
            Key(KeyCode.Backspace);
        Type(text);
        Key(KeyCode.Enter);
    }

    [Fact]
    public void A_level_is_drawn_undone_redone_refused_mended_saved_and_tried()
    {
        OpenEditor(GameLevel(1));
        Write("Number", "30");
        Assert.Equal("", Board);
        Tap("Normal 99");
        // With Q held a stroke fills every line it touches: ten cells in one column become ten
        // full lines.
        Holding(KeyCode.Q, () => Stroke(0, [.. Enumerable.Range(0, 10).Select(static y => new Cell(3, y))]));
        var hanging = Board;
        Tap("Normal 1");
        // This bubble hangs on nothing, five lines below the rest, and is what the save is refused
        // for.
        Stroke(0, (4, 14));
        var loose = Board;

        Undo();
        Assert.Equal(hanging, Board);
        Redo();
        Assert.Equal(loose, Board);

        Write("Star 2", "4000");
        Write("Star 3", "11000");
        Write("Author", "Vic");
        Tap("Save");
        Seconds(1);
        // The reason comes first, then the failed save, and no file may have been written by then.
        Assert.Equal(["30: Critical Level 검증 실패", "레벨 저장 실패!"], World.Questions.Select(static question => question.Title));
        Assert.False(File.Exists(FileOf(30)));

        // The other mouse button erases the loose bubble, and the key C saves as the button does.
        Stroke(1, (4, 14));
        Key(KeyCode.C);
        WaitUntil(() => LastAlert == "레벨 저장 완료", "the level wasn't saved");
        var saved = LevelFiles.Read(FileOf(30));
        Assert.Equal((hanging, 30, "Vic"), (BoardText.Write(saved), saved.levelNumber, saved.author));
        // The first score was never typed: the editor fills it in. It equals ten for each of the
        // 105 bubbles.
        Assert.Equal([1050, 4000, 11000], saved.boardCondition.starScore);

        Tap("Play");
        WaitUntil(static () => MayShoot, "the level wasn't played");
        // Even lines have 11 cells and odd ones 10, so ten full lines make 5 * 11 + 5 * 10.
        Assert.Equal(105, PlayPage.puzzleCtrl.grid.GetRemainCount());
    }

    [Theory]
    [InlineData("win")]
    [InlineData("lose")]
    [InlineData("quit")]
    public void Every_way_out_of_a_test_play_leads_back_to_the_unsaved_board(string way)
    {
        OpenEditor(GameLevel(30));
        // Answers every question at once, so that none holds up the way back.
        World.Answers = static _ => new(1);
        Tap("Metal 0");
        Stroke(0, (0, 0));
        var edited = Board;
        // Read before the test play, to show afterwards that the change was neither lost from the
        // board nor written to the file.
        var file = File.ReadAllText(FileOf(30));
        Key(KeyCode.V);
        WaitUntil(static () => MayShoot, "the level wasn't played");

        if (way == "win")
            ClearLevel();
        else if (way == "lose")
            RunOutOfMoves();
        else
            PlayPage.NormalModePauseAction(PausePopupHandler.PAUSE_RESULT.QUIT);
        DismissUntil(static () => Scene.CurrentSceneName == Scene.EditSceneName, "the editor didn't come back");

        Assert.Equal(edited, Board);
        Assert.Equal(file, File.ReadAllText(FileOf(30)));
        // Even a win of level 30 in a test play must not count as the player's progress.
        Assert.Equal(3, PlayerInfo.HighestClearedLevelNumber);
    }

    [Fact]
    public void Moved_lines_keep_their_keys_and_locks_and_the_history_gives_back_the_exact_boards()
    {
        const string Top = "R R ke1 ke\nG+lo G+lo1 bfR+wi\nR R R";
        OpenEditor(LevelOf(Top), LevelOf("B B", number: 2));
        // Pushes the board down by two lines, so each line keeps its parity and with it its
        // length. The stroke with the other button below takes the two lines away again.
        Holding(KeyCode.X, () => Stroke(0, (0, 0)));
        var moved = Drawn(".\n.\n" + Top);
        Assert.Equal(moved, Board);
        Undo();
        Assert.Equal(Drawn(Top), Board);
        Redo();
        Assert.Equal(moved, Board);
        Holding(KeyCode.X, () => Stroke(1, (0, 0)));
        Assert.Equal(Drawn(Top), Board);

        Key(KeyCode.RightBracket);
        // The history belongs to the level left behind, so nothing happens to the second one.
        Undo();
        Assert.Equal(Drawn("B B"), Board);
    }

    [Fact]
    public void The_brush_mixes_colours_numbers_keys_and_spares_butterflies()
    {
        OpenEditor(LevelOf("G ? bfR R ke ke2 me me . me"));
        Tap("Normal 4");
        Stroke(0, (0, 0), (1, 0));
        Tap("Wing 0");
        Stroke(0, (2, 0), (3, 0));
        Tap("Key 0");
        // The new key at (10, 0) gets the number 1, which ke and ke2 leave free. The cell (4, 0)
        // holds a key already and keeps it.
        Stroke(0, (10, 0), (4, 0));
        Assert.Equal(Drawn("GP ? bfR R+wi ke ke2 me me . me ke1"), Board);

        // The pointer still rests on (4, 0), the last cell of the stroke, where the wheel turns ke
        // into ke1.
        InputQueue.Wheel(new(0, 1));
        Frame(2);
        Tap("Ice 0");
        // F fills the connected cells of the same kind: the metal at 6 and 7 turns to ice, while
        // the one at 9 is cut off by the gap at 8.
        Holding(KeyCode.F, () => Stroke(0, (6, 0)));
        // B picks up the winged bubble under the pointer as the brush, which the next stroke lays
        // down at 8 before the original is erased.
        Holding(KeyCode.B, () => Stroke(0, (3, 0)));
        Stroke(0, (8, 0));
        Stroke(1, (3, 0));
        Assert.Equal(Drawn("GP ? bfR . ke1 ke2 ic ic R+wi me ke1"), Board);
    }

    [Fact]
    public void A_paste_keeps_its_shape_and_neither_a_copy_nor_typing_nor_a_panel_does_anything_else()
    {
        OpenEditor(LevelOf(". R G\n. B"));
        // While the field has the focus, C and V are letters and must neither save nor start a
        // test play.
        Tap("Author field");
        Key(KeyCode.C);
        Key(KeyCode.V);
        Key(KeyCode.Enter);
        Tap("Erase cover");
        Assert.Equal(Drawn(". R G\n. B"), Board);

        Key(KeyCode.T);
        // Marks three cells, which are copied and then pasted at (1, 1).
        Stroke(0, (2, 0), (1, 0), (1, 1));
        Holding(KeyCode.Control, () => Key(KeyCode.C));
        Stroke(0, (1, 1));
        // The copy moves down one line, from (1, 0) to (1, 1). Odd lines stand half a cell to the
        // right, so to keep the shape B goes from (1, 1) to (2, 2), one column further.
        Assert.Equal(Drawn(". R G\n. R G\n. . B"), Board);
        Assert.Empty(World.Questions);
    }

    [Fact]
    public void Levels_are_inserted_traded_copied_and_deleted_in_their_episode()
    {
        OpenEditor(LevelOf("R", 22), LevelOf("G", 21), LevelOf("B", 23));
        // Makes room at 22, the open level: 22 and 23 move up by one, and the number inside each
        // file must follow its name.
        Tap("Insert");
        Assert.Equal(["G", "-", "R", "B"], Files());
        Assert.Equal(24, LevelFiles.Read(FileOf(24)).levelNumber);
        Tap("Copy");
        // Counts within the episode, so 4 is level 24. Copy had put the G of 21 into 22, which
        // Trade now exchanges for the B of 24.
        Write("From", "4");
        Tap("Trade");
        Assert.Equal(["G", "B", "R", "G"], Files());
        Tap("Delete");
        Settle();
        // The levels behind the deleted one close the gap, so the R of 23 is now the open level
        // 22.
        Assert.Equal(["G", "R", "G", "-"], Files());
        Assert.Equal(Drawn("R"), Board);
        Tap("New");
        Assert.Equal(24, Editor.conditions.GlobalLevelNumber);

        // The first letter of each board from 21 to 24, or a dash where there is no file.
        static string[] Files() =>
            [.. Enumerable.Range(21, 4)
                .Select(FileOf)
                .Select(static file => File.Exists(file) ? BoardText.Write(LevelFiles.Read(file))[..1] : "-")];
    }

    [Fact]
    public void Damaged_files_are_logged_once_and_left_alone()
    {
        OpenEditor(LevelOf("R"));
        Tap("Metal 0");
        // Control stores the brush in a slot. Choosing slot 1 and then 2 on the next level shows
        // that the metal really comes back from there.
        Holding(KeyCode.Control, () => Key(KeyCode.D2));
        Key(KeyCode.D1);
        Key(KeyCode.RightBracket);
        Key(KeyCode.D2);
        Stroke(0, (0, 0));
        Assert.Equal(Drawn("me"), Board);

        var slots = Storage.PathOf("edit_quickslotpage.json");
        File.WriteAllText(slots, "{\"Pages\":[null]}");
        File.WriteAllText(FileOf(3), "{\"bubbles\":[");
        Key(KeyCode.RightBracket);
        Holding(KeyCode.Shift, () => Key(KeyCode.D2));
        // Forgive gives the number of failures that it took, so each damaged file was reported
        // exactly once.
        Assert.Equal((1, 1), (Forgive("레벨 로드 실패"), Forgive("is damaged")));
        Assert.Equal(("{\"Pages\":[null]}", "{\"bubbles\":[", ""), (File.ReadAllText(slots), File.ReadAllText(FileOf(3)), Board));
    }

    [Theory]
    [InlineData("[{\"bubbles\":[")]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("[null]")]
    public void A_damaged_pattern_file_is_logged_once_and_spoils_neither_board_nor_packages(string damaged)
    {
        OpenEditor(LevelOf("R"));
        // Three of the four shapes are whole, so a failure can only come from the damaged one.
        foreach (var shape in (string[])["quad", "hexa", "ver"])
            File.WriteAllText(EditLevelGenerator.PatternPath(shape), Json.Levels.Write(new[] { LevelOf("? ?") }));
        File.WriteAllText(EditLevelGenerator.PatternPath("tri"), damaged);
        foreach (var button in (string[])["Random", "Generator"])
        {
            Tap(button);
            Settle();
            Assert.Contains("pattern_tri_package.txt", Assert.Single(TakeFailures()));
        }
        Assert.Equal((Drawn("R"), damaged), (Board, File.ReadAllText(EditLevelGenerator.PatternPath("tri"))));
        // Although three shapes were readable, not even their packages are written.
        Assert.Empty(Directory.GetFiles(LevelFiles.Root, "generator_*"));
    }

    [Fact]
    public void A_colour_is_swapped_on_the_board_and_in_the_file_but_not_for_one_in_use()
    {
        var level = LevelOf(Lines("R B RB ? R R R R R R"), number: 702);
        var swapped = Drawn(Lines("G B GB ? G G G G G G"));
        level.boardCondition.color = [(int)BubbleColor.Red, (int)BubbleColor.Blue];
        level.boardCondition.startColor = [(int)BubbleColor.Blue, (int)BubbleColor.Red];
        level.boardCondition.starScore = [1000, 4000, 11000];
        OpenEditor(level);
        Tap("Swap");
        Seconds(1);
        Assert.Equal("레벨 저장 완료", LastAlert);
        var saved = LevelFiles.Read(FileOf(702));
        Assert.Equal((swapped, swapped), (Board, BoardText.Write(saved)));
        // The start colours follow the swap as well: Red has become Green, and the order stays.
        Assert.Equal([(int)BubbleColor.Blue, (int)BubbleColor.Green], saved.boardCondition.startColor);

        // Now Blue is to go, but the colour to replace it has been in use since the first swap, so
        // the board must stay as it was.
        Editor.conditions.prevColor = BubbleColor.Blue;
        Tap("Swap");
        Seconds(1);
        Assert.Equal(("Level Color Check", swapped), (LastAlert, Board));

        static string Lines(string line) => string.Join('\n', Enumerable.Repeat(line, 10));
    }

    [Fact]
    public void The_data_set_button_walks_the_sets_that_have_levels()
    {
        OpenEditor(LevelOf("R"));
        // OFFERS isn't marked as a level set, so the button steps from the current set to EASY and
        // then round to MASTER.
        DataSetManager.DataSetInfo.dataSets =
            [DataSetManager.GetCurrentSetInfo(), new() { postfix = "OFFERS" }, new() { postfix = "EASY", isLevelSet = true }];
        LevelFiles.Write(LevelFiles.PathOf("EASY", 1, 1), LevelOf("B"));
        foreach (var (set, board) in ((string, string)[])[("EASY", "B"), ("MASTER", "R")])
        {
            Tap("DataSet");
            Assert.Equal(("DataSet : " + set, Drawn(board)), (Editor.dataSet.Text, Board));
        }
    }

    [Fact]
    public void The_level_info_has_a_line_a_level_with_a_cell_for_each_title()
    {
        var level = LevelOf("R R ? RG ge gd+sc\nal", 21);
        level.sparkLineGroupSize = 3;
        level.sparksPerGroup = 2;
        level.levelType = 0b100;
        OpenEditor(level, LevelOf("R", 1));
        Tap("Level info");

        var table = File.ReadAllLines("LevelInfo/LevelInfoMASTER.csv").Select(static line => line.Split(',')).ToArray();
        // The heading splits into one cell more than the lines of the levels.
        Assert.Equal([78, 77, 77], table.Select(static line => line.Length));
        string[] titles = ["Episode Num", " star4", "bubble", "bubble row", "기본버블", "듀오", "유령", "셔터", "화살표", "스파크생성", "fixed", "퍼즐형"];
        Assert.Equal(
            ["2", "-1", "8", "2", "3", "1", "2", "1", "1", "2/3", "2", "1"],
            titles.Select(title => table[2][Array.IndexOf(table[0], title)]));
    }

    [Fact]
    public void The_generator_stacks_pieces_on_lines_of_their_own_length_and_finds_a_pair_in_either_order()
    {
        OpenEditor(LevelOf("R"));
        // Two pieces for each shape: a full line of 11, and a small one whose pair stands on an
        // odd line and whose single bubble on an even one.
        foreach (var shape in (string[])["quad", "hexa", "tri", "ver"])
            File.WriteAllText(
                EditLevelGenerator.PatternPath(shape), Json.Levels.Write(new[] { LevelOf("? ? ? ? ? ? ? ? ? ? ?"), LevelOf(".\n? ?\n?") }));
        Tap("Generator");
        Settle();
        Editor.conditions.selectGeneratorPackageName = GENERATOR_PACKAGE_NAME.HEXA_QUAD;
        Tap("Pick");
        Assert.StartsWith("? ? ? ? ? ? ? ? ? ? ?", Board);

        foreach (var level in Json.Levels.Read<List<Data.Level>>(File.ReadAllText(LevelFiles.Root + "/generator_tri_ver_package.txt"))!)
        {
            var lines = level.bubbles.CountBy(static bubble => bubble.y).ToList();
            // Lines come in the order of their first bubble, so this demands that they ascend from
            // 0 without a gap.
            Assert.Equal(Enumerable.Range(0, lines.Count), lines.Select(static line => line.Key));
            // A small piece moved by an odd number of lines would show up as a pair on an even
            // line.
            Assert.All(lines, static line => Assert.Contains(line.Value, line.Key % 2 == 0 ? [11, 1] : (int[])[10, 2]));
        }
    }

    [Fact]
    public void The_editor_would_save_every_level_of_the_game()
    {
        OpenEditor();
        var refused = Enumerable.Range(1, LevelDataManager.Instance.MaxLevel).Select(GameLevel)
            .Where(static level =>
                !new EditLevelValidator().IsValidLevel(level, level.butterflyCount > 0 ? EditClearType.CollectButterfly : 0))
            .Select(static level => level.levelNumber);
        // Joined into one text, so that a failure names the refused levels.
        Assert.Equal("", string.Join(' ', refused));
    }

    [Theory]
    [InlineData(". .", "보드 오류")]
    [InlineData("me ic wo cl mb li ra ba", "장치 갯수 초과")]
    [InlineData("R OS", "색상 세팅 에러")]
    [InlineData("R me+sp", "스파크(Fairy) 중첩 오류")]
    [InlineData("R bfR", "All Burst")]
    public void A_faulty_board_is_refused_with_its_reason(string board, string title)
    {
        OpenEditor();
        var level = LevelOf(board);
        // Rising scores give the validator nothing to refuse, which leaves the board as the only
        // fault.
        level.boardCondition.starScore = [10, 20, 30];
        Assert.False(new EditLevelValidator().IsValidLevel(level, EditClearType.AllBurst));
        Seconds(1);
        // One alert a board: the checks stop at the first reason.
        Assert.Contains(title, Assert.Single(World.Questions).Title);
    }
}
