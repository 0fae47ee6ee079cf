namespace Orbolo.Playtest;

/// <summary>Pieces, joined from the top down, on their way to a level.</summary>
sealed class Sketch(LevelPlan plan, List<Piece> pieces, Random chance)
{
    /// <summary>So many cells may be lost where two pieces don't meet.</summary>
    const int MostLoose = 4;

    readonly Dictionary<Cell, char> slots = [];
    readonly Dictionary<Cell, string> tokens = [];
    readonly char[] accents = [.. plan.Colours.OrderBy(_ => chance.Next())];

    /// <summary>The level's text; null when these pieces don't hang together or have no room for a kind of the plan.</summary>
    public string? Write()
    {
        if (!Join())
            return null;
        PaintColours();
        foreach (var kind in plan.Kinds.Where(kind => !kind.IsGenerated).OrderBy(kind => kind.Name != "cl"))
            if (!Place(kind))
                return null;
        PlacePrizes();

        var height = slots.Keys.Max(cell => cell.Y) + 1;
        var lines = Enumerable.Range(0, height).Select(y =>
            string.Join(' ', Enumerable.Range(0, WidthOf(y)).Select(x => tokens.GetValueOrDefault((x, y), "."))));
        var (bubbles, covers) = BoardText.Read(string.Join('\n', lines));
        return string.Join('\n', [.. Head(), "board", BoardText.Write(bubbles, covers), ""]);
    }

    IEnumerable<string> Head()
    {
        yield return $"# {pieces[^1].Sentence}";
        yield return $"{Shelf.PiecesMark}{string.Join(' ', pieces.Select(piece => piece.Name))}";
        yield return "author Mo";
        yield return "moves 25";
        yield return $"colours {string.Join(' ', plan.Colours.ToCharArray())}";
        yield return $"start {accents[0]} {accents[1 % accents.Length]}";
        yield return $"goal {plan.Goal}";
        yield return $"grade {plan.Grade}";
        if (plan.Wants("sparks"))
            yield return $"sparks {chance.Next(4, 7)}/1";
        if (plan.Wants("hatching"))
            yield return $"butterflies {chance.Next(3, 6)}/1";
        if (plan.Kinds.Any(kind => kind.IsGenerated))
            yield return $"splashes {chance.Next(4, 7)}/1";
    }

    static int WidthOf(int y) => Coordinate.width - y % 2;

    /// <summary>The same for a cell and its mirror image.</summary>
    static Cell Folded(Cell cell) => (Math.Min(cell.X, WidthOf(cell.Y) - 1 - cell.X), cell.Y);

    static IEnumerable<Cell> Around(Cell cell)
    {
        var x = cell.X;
        var y = cell.Y;
        var shift = cell.Y % 2;
        return [(x - 1, y), (x + 1, y), (x - 1 + shift, y - 1), (x + shift, y - 1), (x - 1 + shift, y + 1), (x + shift, y + 1)];
    }

    static List<Cell> Reach(IEnumerable<Cell> starts, Func<Cell, bool> isOpen)
    {
        var found = starts.ToList();
        var seen = found.ToHashSet();
        for (var i = 0; i < found.Count; i++)
            found.AddRange(Around(found[i]).Where(cell => isOpen(cell) && seen.Add(cell)));
        return found;
    }

    bool Join()
    {
        var y = 0;
        foreach (var piece in pieces)
        {
            var isMirrored = chance.Next(2) == 0;
            var top = y;
            foreach (var drawn in piece.Lines)
            {
                // One colour would go with one shot: a barrier stands between its pieces.
                var line = plan.Colours.Length == 1 && y > 0 && y == top ? new string('o', drawn.Length) : drawn;
                for (var x = 0; x < line.Length; x++)
                    if (line[isMirrored ? ^(x + 1) : x] is not '.' and var slot)
                        slots[(x, y)] = slot;
                y++;
            }
        }
        var held = Reach(slots.Keys.Where(cell => cell.Y == 0 || slots[cell] == '@'), slots.ContainsKey);
        var loose = slots.Keys.Except(held).ToList();
        loose.ForEach(cell => slots.Remove(cell));
        return loose.Count <= MostLoose;
    }

    void PaintColours()
    {
        Func<Cell, int>[] patterns =
        [
            cell => (cell.Y + 2 * Folded(cell).X + cell.Y % 2) / 4,
            cell => (40 + cell.Y - 2 * Folded(cell).X - cell.Y % 2) / 4,
            cell => Folded(cell).X / 2 + cell.Y / 2,
            cell => cell.X / 3 + 2 * (cell.Y / 2) + cell.Y / 6,
            cell => (2 * cell.X + cell.Y % 2 + cell.Y) / 4 + cell.Y / 3,
            cell => (Folded(cell).X + 1) / 2 - cell.Y / 3 + 40,
        ];
        var pattern = patterns[chance.Next(patterns.Length)];
        foreach (var (cell, slot) in slots)
            tokens[cell] = slot is >= 'a' and <= 'c' ? Accent(slot - 'a') : plan.Wants("random") ? "?" : Accent(pattern(cell));
        // Walls that no kind takes stay in sight as a line of one colour.
        foreach (var cell in slots.Keys.Where(cell => slots[cell] == '#'))
            tokens[cell] = Accent(2);
    }

    string Accent(int index) => accents[index % accents.Length].ToString();

    /// <summary>Cells with the slot, in mirrored pairs, as many as fit the share.</summary>
    List<Cell> Choose(char slot, int most, bool isInOrder = false)
    {
        var chosen = new List<Cell>();
        var pairs = slots.Keys.Where(cell => slots[cell] == slot && cell.Y > 0).GroupBy(Folded);
        foreach (var pair in pairs.OrderBy(pair => isInOrder ? -pair.Key.Y : chance.Next()).ToList())
            if (chosen.Count + pair.Count() <= most)
                chosen.AddRange(pair);
        return chosen;
    }

    bool Place(Kind kind)
    {
        var most = Math.Max(2, slots.Count * kind.Most / 100);
        var isHelper = kind.Slots.Contains('!');
        if (plan.Colours.Length == 1 && !isHelper)
        {
            kind = kind with { Slots = "o" };
            most = slots.Count;
        }
        if (isHelper && kind.Name != "cl" && plan.Kinds.Count(other => other.Slots.Contains('!') && !other.IsGenerated) > 1)
            most = Math.Min(most, Math.Max(2, slots.Values.Count(slot => slot == '!') / 2 + 1));
        var least = isHelper ? 2 : Math.Min(most, 5);
        var cells = kind.Slots.Select(slot => Choose(slot, slot == '@' ? int.MaxValue : most, isInOrder: !isHelper))
            .FirstOrDefault(found => found.Count >= least);
        if (cells == null)
            return false;
        if (kind.Name == "ke")
            return Lock(cells);

        var turn = chance.Next(kind.Forms.Length);
        foreach (var cell in cells)
        {
            var form = kind.Forms[(turn + (isHelper ? cell.Y : cell.Y / 2)) % kind.Forms.Length];
            var colour = tokens[cell] == "?" ? "" : tokens[cell];
            if (form == "ar" && cell.X > Coordinate.width / 2)
                form = "al";
            tokens[cell] = form[0] == '+' ? tokens[cell] + form : form.Replace("*", colour);
            slots[cell] = ' ';
        }
        return true;
    }

    /// <summary>Each patch of plates gets a lock, and its key lies a little below it.</summary>
    bool Lock(List<Cell> plates)
    {
        var pairs = 0;
        while (plates.Count > 0 && pairs < 3)
        {
            var patch = Reach([plates[0]], plates.Contains);
            plates.RemoveAll(patch.Contains);
            var foot = patch.Max(cell => cell.Y);
            var places = slots.Keys.Where(cell => slots[cell] is '?' or '!' && cell.Y > foot && cell.Y <= foot + 3).ToList();
            if (patch.Count < 3 || places.Count == 0)
                continue;
            var key = places[chance.Next(places.Count)];
            tokens[key] = $"ke{++pairs}";
            foreach (var cell in patch)
                tokens[cell] += cell == patch[patch.Count / 2] ? $"+lo{pairs}" : "+lt";
            foreach (var cell in patch.Append(key))
                slots[cell] = ' ';
        }
        return pairs > 0;
    }

    void PlacePrizes()
    {
        if (plan.HasButterflies)
        {
            // Some sit at the very top, so that the whole board has to be played.
            var highest = slots.Keys.Where(cell => slots[cell] == '?' && cell.Y <= 1).GroupBy(Folded).OrderBy(_ => chance.Next()).Take(2);
            foreach (var cell in Choose('*', 14).Concat(highest.SelectMany(pair => pair)).ToList())
            {
                tokens[cell] = "bf" + tokens[cell].Trim('?');
                slots[cell] = ' ';
            }
        }
        if (plan.Wants("sparked"))
            foreach (var cell in Choose(plan.HasButterflies ? '?' : '*', 4))
                tokens[cell] += "+sp";
    }
}
