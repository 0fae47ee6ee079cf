/*
 * Turns a coloured drawing into the text of a level, or gives up with null when something does not
 * fit. Write first drops loose bubbles, then places the plan's kinds, then the prizes, and last
 * joins the header and the board. All steps change the same two collections: the text of each
 * cell, and the set of cells still free for a kind. As these are used up on the way, a sketch
 * serves for one call of Write.
 */
using static Orbolo.Playtest.Region;

namespace Orbolo.Playtest;

/// <summary>A drawing on its way to a level: the special bubbles of the plan follow its patches.</summary>
sealed class Sketch(LevelPlan plan, Drawing drawing, Random chance)
{
    /// <summary>So many lines are seen when the level starts.</summary>
    const int FirstView = 14;

    const int LeastCovered = 4, LargestCovered = 14, Butterflies = 12, Sparks = 5, LeastSparks = 3, MostLoose = 6;

    /// <summary>
    /// What will be written for each cell: at first a colour letter, later replaced by a form or
    /// lengthened by a cover. A cell without an entry is empty.
    /// </summary>
    readonly Dictionary<Cell, string> tokens = drawing.Colours.ToDictionary(cell => cell.Key, cell => cell.Value.ToString());

    /// <summary>The cells that no kind has taken yet.</summary>
    readonly HashSet<Cell> plain = [.. drawing.Colours.Keys];

    /// <summary>The level's text; null when the board has no room for a kind of the plan.</summary>
    public string? Write()
    {
        if (!DropLoose())
            return null;
        // False sorts before true, so patches, covers and clouds come first, while the patches are
        // whole. Single cells taken from their middles earlier would break them up. Within each
        // group the order of the plan stays.
        var kinds = plan.Kinds.Where(kind => kind.Place != Place.Generated).OrderBy(kind => kind.Place is Place.Middles or Place.Gems);
        foreach (var kind in kinds)
            if (!(plan.Colours.Length == 1 && kind.Place != Place.Gems ? Divide(kind) : Add(kind)))
                return null;
        if (!AddPrizes())
            return null;

        // Measured only now, since hanging a part on clouds can remove lines at the foot.
        var height = tokens.Keys.Max(cell => cell.Y) + 1;
        if (plan.Wants("random"))
            foreach (var cell in plain.Where(cell => cell.Y < height - FirstView && tokens[cell].Length == 1))
                tokens[cell] = "?";
        var rows = Enumerable.Range(0, height).Select(y =>
            string.Join(' ', Enumerable.Range(0, WidthOf(y)).Select(x => tokens.GetValueOrDefault((x, y), "."))));
        var (bubbles, covers) = BoardText.Read(string.Join('\n', rows));
        return string.Join('\n', [.. Head(), "board", BoardText.Write(bubbles, covers), ""]);
    }

    IEnumerable<string> Head()
    {
        // Shelf reads this first line back as the level's idea, by which Sameness compares levels.
        yield return $"# {drawing.Title}";
        yield return "author Mo";
        yield return "moves 25";
        yield return $"colours {string.Join(' ', plan.Colours.ToCharArray())}";
        yield return $"start {string.Join(' ', drawing.Palette.Take(2))}";
        yield return $"goal {plan.Goal}";
        yield return $"grade {plan.Grade}";
        // The upper bound is left out: 4 or 5 here, 3 to 5 for butterflies and 4 to 6 for
        // splashes.
        if (plan.Wants("sparks"))
            yield return $"sparks {chance.Next(4, 6)}/1";
        if (plan.Wants("hatching"))
            yield return $"butterflies {chance.Next(3, 6)}/1";
        if (plan.Kinds.Any(kind => kind.Place == Place.Generated))
            yield return $"splashes {chance.Next(4, 7)}/1";
    }

    /// <summary>False when much hangs on nothing.</summary>
    bool DropLoose()
    {
        // Walks from the top line and from all clouds through occupied cells; what it does not
        // reach is loose. The loose cells are removed even when there are too many and the answer
        // is false.
        var held = Reach(tokens.Keys.Where(cell => cell.Y == 0 || tokens[cell] == "cl"), tokens.ContainsKey);
        var loose = tokens.Keys.Except(held).ToList();
        loose.ForEach(Remove);
        return loose.Count <= MostLoose;
    }

    /// <summary>
    /// Searched afresh at each call, because every kind placed before has taken cells out of the
    /// patches.
    /// </summary>
    List<Region> PlainRegions() => FindAll(tokens.Where(pair => plain.Contains(pair.Key)).ToDictionary());

    bool Add(Kind kind)
    {
        // A share of 16 on a board of 200 cells allows 32. The least is 2, as Put refuses fewer.
        var most = Math.Max(2, tokens.Count * kind.Most / 100);
        if (kind.Place == Place.Clouds)
            return Hang(most);
        var patches = kind.Place is Place.Patches or Place.Covers ? Patches(most) : [];
        if (kind.Name == "ke")
            return Lock(patches);
        // When whole patches give fewer than four cells, the kind goes into the middles of patches
        // instead.
        return patches.Count >= LeastCovered ? Put(kind, patches, isSingle: false) : Put(kind, Middles(most), isSingle: true);
    }

    /// <summary>Whole patches; of large ones only what touches others.</summary>
    List<Cell> Patches(int most) =>
        Spread([.. PlainRegions().Where(region => region.Top > 0 && region.Size > 2)], most,
            region => region.Size <= LargestCovered ? region.Cells : region.Edge(tokens.ContainsKey));

    /// <summary>
    /// A region must reach below the given line, so butterflies, with 1, skip those that lie wholly
    /// in the top two lines.
    /// </summary>
    List<Cell> Middles(int most, int below = 0) =>
        Spread([.. PlainRegions().Where(region => region.Foot > below && region.Size > 1)], most, static region => region.Middle());

    /// <summary>Regions of one colour, as evenly from the foot to the top as the number of cells allows.</summary>
    List<Cell> Spread(List<Region> regions, int most, Func<Region, IEnumerable<Cell>> cellsOf)
    {
        // Tries the colours in random order and keeps the one that gives the most cells, so the
        // result has a single colour. It stops early once more than half of the permitted number
        // is found.
        var best = new List<Cell>();
        foreach (var alike in regions.GroupBy(region => tokens[region.Cells.First()]).OrderBy(_ => chance.Next()))
        {
            var parts = alike.OrderByDescending(region => region.Foot).Select(region => cellsOf(region).Where(cell => cell.Y > 0).ToList())
                .Where(cells => cells.Count > 0 && cells.Count <= most).ToList();
            // Takes every so-manieth region, counted from the foot. With 70 cells and 32
            // permitted, 70 / 32 rounds up to 3, and regions 1, 4, 7 and so on are chosen. As
            // regions differ in size, this thins them out but is no strict limit.
            var step = Math.Max(1, (int)Math.Ceiling(parts.Sum(cells => cells.Count) / (double)most));
            var chosen = parts.Where((_, i) => i % step == step / 2).SelectMany(cells => cells).ToList();
            if (chosen.Count > best.Count)
                best = chosen;
            if (best.Count > most / 2)
                break;
        }
        return best;
    }

    bool Put(Kind kind, List<Cell> cells, bool isSingle)
    {
        if (cells.Count < 2)
            return false;
        // A random form begins, and the forms then change with each line for single cells, or with
        // every second line for patches, so that a patch shows bands.
        var turn = chance.Next(kind.Forms.Length);
        foreach (var cell in cells)
        {
            var form = kind.Forms[(turn + (isSingle ? cell.Y : cell.Y / 2)) % kind.Forms.Length];
            if (form == "ar" && cell.X > Coordinate.width / 2)
                form = "al";
            // Only a plus at the very start makes a cover. On a cell with a, "+lv" gives "a+lv"
            // and "ge*" gives "gea", while "as+mh" replaces the colour altogether.
            tokens[cell] = form[0] == '+' ? tokens[cell] + form : form.Replace("*", tokens[cell]);
            plain.Remove(cell);
        }
        return true;
    }

    /// <summary>One colour would go with one shot: the seams of the mosaic stand between its patches.</summary>
    bool Divide(Kind kind)
    {
        var tones = drawing.Tones;
        // The first four neighbours are those beside and above. Only the cell with the higher tone
        // is taken, so a seam lies on one side of a border. The kind's share of the board sets no
        // limit here.
        var seams = plain.Where(cell => cell.Y > 0
            && Around(cell).Take(4).Any(next => tones.TryGetValue(next, out var tone) && tone < tones[cell]));
        return Put(kind, [.. seams], isSingle: false);
    }

    /// <summary>The lower part hangs on clouds: a line above it is empty.</summary>
    bool Hang(int most)
    {
        var height = tokens.Keys.Max(cell => cell.Y) + 1;
        var gap = height / 3 + chance.Next(height / 5 + 1);
        // Folding onto the left half lets a cell and its mirror image count once, so that the
        // clouds chosen below come in pairs.
        var heads = tokens.Keys.Where(cell => cell.Y == gap + 1).Select(Folded).Distinct().OrderBy(cell => cell.X).ToList();
        if (heads.Count < 3)
            return false;
        foreach (var cell in tokens.Keys.Where(cell => cell.Y == gap).ToList())
            Remove(cell);
        // Heads 1, 4, 7 and so on become clouds together with their images. An image, or a folded
        // cell, may be empty on a lopsided board and is then left out.
        var clouds = heads.Where((_, i) => i % 3 == 1).SelectMany(cell => new[] { cell, Mirrored(cell) }).Distinct()
            .Where(tokens.ContainsKey).Take(most).ToList();
        foreach (var cell in clouds)
        {
            tokens[cell] = "cl";
            plain.Remove(cell);
        }
        // With the line above gone, only the clouds hold the lower part, so what they do not reach
        // must fall now.
        return clouds.Count > 1 && DropLoose();
    }

    void Remove(Cell cell)
    {
        tokens.Remove(cell);
        plain.Remove(cell);
    }

    /// <summary>Each patch of plates gets a lock, and its key lies a little below it.</summary>
    bool Lock(List<Cell> plates)
    {
        var pairs = 0;
        // Each turn takes one connected patch out of the list, whether it gets a lock or not, so
        // the loop ends. Skipped patches keep their colour and stay plain.
        while (plates.Count > 0 && pairs < 3)
        {
            var patch = Reach([plates[0]], plates.Contains);
            plates.RemoveAll(patch.Contains);
            var foot = patch.Max(cell => cell.Y);
            var places = plain.Where(cell => !plates.Contains(cell) && cell.Y > foot && cell.Y <= foot + 3).ToList();
            if (patch.Count < 3 || places.Count == 0)
                continue;
            // Nearest to the middle of the board, which is 10 in half bubbles: cell 5 of an even
            // line lies exactly there.
            var key = places.MinBy(cell => Math.Abs(2 * cell.X + cell.Y % 2 - 10));
            // The number is raised here first, so that the lock below gets the same one as its
            // key.
            tokens[key] = $"ke{++pairs}";
            foreach (var cell in patch)
                tokens[cell] += cell == patch[patch.Count / 2] ? $"+lo{pairs}" : "+lt";
            plain.ExceptWith([.. patch, key]);
        }
        return pairs > 0;
    }

    /// <summary>False when it finds place for too few sparks.</summary>
    bool AddPrizes()
    {
        if (plan.HasButterflies)
        {
            // Some sit at the very top, so that the whole board has to be played.
            var highest = plain.Where(cell => cell.Y <= 1).GroupBy(Folded).OrderBy(_ => chance.Next()).Take(2).SelectMany(pair => pair);
            // The list is complete before the loop starts, because the loop takes cells out of the
            // set from which they are chosen.
            foreach (var cell in Middles(Butterflies, below: 1).Union(highest).ToList())
            {
                tokens[cell] = "bf" + tokens[cell];
                plain.Remove(cell);
            }
        }
        if (!plan.Wants("sparked"))
            return true;
        // Comes after the butterflies and looks only at plain cells, so no cell gets both.
        var sparks = Middles(Sparks);
        foreach (var cell in sparks)
            tokens[cell] += "+sp";
        return sparks.Count >= LeastSparks;
    }
}
