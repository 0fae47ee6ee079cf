using static Orbolo.Playtest.Region;

namespace Orbolo.Playtest;

/// <summary>A board of the plan on its way to a level: a mosaic in a shape or above a picture, and special bubbles that follow its patches.</summary>
/// <param name="cornice">So many lines at the top have small patches. The more there are, the more shots the board takes.</param>
/// <param name="size">How large the other patches are.</param>
sealed class Sketch(LevelPlan plan, Dictionary<string, Picture> pictures, int cornice, int size, Random chance)
{
    /// <summary>So many lines are seen when the level starts.</summary>
    const int FirstView = 14;

    const int LargestCovered = 14, Butterflies = 12, Sparks = 5, LeastSparks = 3, MostLoose = 6;

    readonly Dictionary<Cell, string> tokens = [];

    /// <summary>The tones of the mosaic.</summary>
    readonly Dictionary<Cell, int> tones = [];

    /// <summary>The cells that no kind has taken yet.</summary>
    readonly HashSet<Cell> plain = [];

    readonly char[] colours = [.. plan.Colours.OrderBy(_ => chance.Next())];
    string title = "";

    /// <summary>The level's text; null when the board has no room for a kind of the plan.</summary>
    public string? Write()
    {
        Draw();
        if (!DropLoose())
            return null;
        plain.UnionWith(tokens.Keys);

        var kinds = plan.Kinds.Where(kind => kind.Place != Place.Generated).OrderBy(kind => kind.Place is Place.Middles or Place.Gems);
        foreach (var kind in kinds)
            if (!(plan.Colours.Length == 1 && kind.Place != Place.Gems ? Divide(kind) : Add(kind)))
                return null;
        if (!AddPrizes())
            return null;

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
        yield return $"# {title}";
        yield return "author Mo";
        yield return "moves 25";
        yield return $"colours {string.Join(' ', plan.Colours.ToCharArray())}";
        yield return $"start {colours[0]} {colours[1 % colours.Length]}";
        yield return $"goal {plan.Goal}";
        yield return $"grade {plan.Grade}";
        if (plan.Wants("sparks"))
            yield return $"sparks {chance.Next(4, 6)}/1";
        if (plan.Wants("hatching"))
            yield return $"butterflies {chance.Next(3, 6)}/1";
        if (plan.Kinds.Any(kind => kind.Place == Place.Generated))
            yield return $"splashes {chance.Next(4, 7)}/1";
    }

    void Draw()
    {
        if (plan.Picture is not { } name)
        {
            var shape = Shape.Named(plan.Shape);
            var mosaic = Mosaic.Named(plan.Mosaic);
            title = $"{mosaic.Title} {shape.Ending}".Trim() + ".";
            Fill(mosaic, plan.Lines + cornice, (u, y) => y < cornice || shape.Holds(u, y - cornice, plan.Lines));
            return;
        }
        var picture = pictures.GetValueOrDefault(name) ?? throw new InvalidDataException($"The plan names no known picture: \"{name}\".");
        title = picture.Sentence;
        var above = cornice + Math.Max((plan.Lines - picture.Lines.Length) / 2 * 2, 0);
        Fill(Mosaic.Named(plan.Mosaic), above, (_, _) => true);
        var isMirrored = chance.Next(2) == 0;
        foreach (var (y, line) in picture.Lines.Index())
            for (var x = 0; x < line.Length; x++)
                if (line[isMirrored ? ^(x + 1) : x] is not '.' and var colour)
                    tokens[(x, above + y)] = colour.ToString();
    }

    void Fill(Mosaic mosaic, int height, Func<int, int, bool> holds)
    {
        var isMirrored = mosaic.IsLopsided && chance.Next(2) == 0;
        var border = Mosaic.Borders[chance.Next(Mosaic.Borders.Length)];
        var shift = 2 * chance.Next(4);
        foreach (var (x, y) in Enumerable.Range(0, height).SelectMany(y => Enumerable.Range(0, WidthOf(y)).Select(x => (x, y))))
            {
                var u = 2 * x + y % 2 - (Coordinate.width - 1);
                if (!holds(u, y))
                    continue;
                var tone = y < cornice ? border.Tone(u, y + shift, 1, colours.Length) : mosaic.Tone(isMirrored ? -u : u, y, size, colours.Length);
                tones[(x, y)] = tone;
                tokens[(x, y)] = colours[(tone % colours.Length + colours.Length) % colours.Length].ToString();
            }
    }

    /// <summary>False when much hangs on nothing.</summary>
    bool DropLoose()
    {
        var held = Reach(tokens.Keys.Where(cell => cell.Y == 0 || tokens[cell] == "cl"), tokens.ContainsKey);
        var loose = tokens.Keys.Except(held).ToList();
        loose.ForEach(Remove);
        return loose.Count <= MostLoose;
    }

    List<Region> PlainRegions() => FindAll(tokens.Where(pair => plain.Contains(pair.Key)).ToDictionary());

    bool Add(Kind kind)
    {
        var most = Math.Max(2, tokens.Count * kind.Most / 100);
        switch (kind.Place)
        {
            case Place.Clouds:
                return Hang(most);
            case Place.Patches or Place.Covers:
                var patches = Spread(
                    [.. PlainRegions().Where(region => region.Top > 0 && region.Size > 2)], most,
                    region => region.Size <= LargestCovered ? region.Cells : region.Edge(tokens.ContainsKey));
                if (kind.Name == "ke")
                    return Lock(patches);
                if (patches.Count < 4)
                    goto default;
                return Put(kind, patches, isSingle: false);
            default:
                return Put(kind, Spread([.. PlainRegions().Where(region => region.Size > 1)], most, static region => region.Middle()), isSingle: true);
        }
    }

    /// <summary>Regions of one colour, as evenly from the foot to the top as the number of cells allows.</summary>
    List<Cell> Spread(List<Region> regions, int most, Func<Region, IEnumerable<Cell>> cellsOf)
    {
        var best = new List<Cell>();
        foreach (var alike in regions.GroupBy(region => tokens[region.Cells.First()]).OrderBy(_ => chance.Next()))
        {
            var parts = alike.OrderByDescending(region => region.Foot).Select(region => cellsOf(region).Where(cell => cell.Y > 0).ToList())
                .Where(cells => cells.Count > 0 && cells.Count <= most).ToList();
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
        var turn = chance.Next(kind.Forms.Length);
        foreach (var cell in cells)
        {
            var form = kind.Forms[(turn + (isSingle ? cell.Y : cell.Y / 2)) % kind.Forms.Length];
            if (form == "ar" && cell.X > Coordinate.width / 2)
                form = "al";
            tokens[cell] = form[0] == '+' ? tokens[cell] + form : form.Replace("*", tokens[cell]);
            plain.Remove(cell);
        }
        return true;
    }

    /// <summary>One colour would go with one shot: the seams of the mosaic stand between its patches.</summary>
    bool Divide(Kind kind)
    {
        var seams = tones.Keys.Where(cell => cell.Y > 0 && Around(cell).Take(4).Any(next => tones.TryGetValue(next, out var tone) && tone < tones[cell]));
        return Put(kind, [.. seams.Where(plain.Contains)], isSingle: false);
    }

    /// <summary>The lower part hangs on clouds: a line above it is empty.</summary>
    bool Hang(int most)
    {
        var height = tokens.Keys.Max(cell => cell.Y) + 1;
        var gap = height / 3 + chance.Next(height / 5 + 1);
        var heads = tokens.Keys.Where(cell => cell.Y == gap + 1).Select(Folded).Distinct().OrderBy(cell => cell.X).ToList();
        if (heads.Count < 3)
            return false;
        foreach (var cell in tokens.Keys.Where(cell => cell.Y == gap).ToList())
            Remove(cell);
        var clouds = heads.Where((_, i) => i % 3 == 1).SelectMany(cell => new[] { cell, Mirrored(cell) }).Distinct().Where(tokens.ContainsKey).Take(most).ToList();
        foreach (var cell in clouds)
        {
            tokens[cell] = "cl";
            plain.Remove(cell);
        }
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
        while (plates.Count > 0 && pairs < 3)
        {
            var patch = Reach([plates[0]], plates.Contains);
            plates.RemoveAll(patch.Contains);
            var foot = patch.Max(cell => cell.Y);
            var places = plain.Where(cell => !plates.Contains(cell) && cell.Y > foot && cell.Y <= foot + 3).ToList();
            if (patch.Count < 3 || places.Count == 0)
                continue;
            var key = places.MinBy(cell => Math.Abs(2 * cell.X + cell.Y % 2 - 10));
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
            var middles = Spread([.. PlainRegions().Where(region => region.Foot > 1 && region.Size > 1)], Butterflies, static region => region.Middle());
            foreach (var cell in middles.Union(highest).ToList())
            {
                tokens[cell] = "bf" + tokens[cell];
                plain.Remove(cell);
            }
        }
        if (!plan.Wants("sparked"))
            return true;
        var sparks = Spread([.. PlainRegions().Where(region => region.Size > 1)], Sparks, static region => region.Middle());
        foreach (var cell in sparks)
            tokens[cell] += "+sp";
        return sparks.Count >= LeastSparks;
    }
}
