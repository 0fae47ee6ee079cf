namespace Orbolo.Playtest;

/// <summary>
/// Makes a level of the plan from pieces: many sketches, and the first that passes the rules and plays as it should is kept.
/// </summary>
sealed class Composer(Shelf shelf, List<Piece> library, Game game)
{
    const int MostSketches = 6000, MostPlayed = 40, MostMeasured = 5, QuickPlays = 4, MostPieces = 9;

    public string Compose(LevelPlan plan, int seed, int plays)
    {
        shelf.Refresh();
        var chance = new Random(plan.Number * 1000 + seed);
        var uses = shelf.Near(plan.Number, int.MaxValue).SelectMany(entry => entry.Pieces).CountBy(name => name).ToDictionary();
        var resting = shelf.Near(plan.Number, Shelf.PieceRest).SelectMany(entry => entry.Pieces).ToHashSet();
        var free = library.FindAll(piece => !resting.Contains(piece.Name) && uses.GetValueOrDefault(piece.Name) < Shelf.MostPieceUses);

        var lines = plan.Lines;
        var played = 0;
        var measured = 0;
        (string Text, Tries Tries)? best = null;
        for (var i = 0; i < MostSketches && played < MostPlayed && measured < MostMeasured; i++)
        {
            // When the idea has no piece left that suits, any other serves.
            var pieces = Pick(i < MostSketches * 2 / 3 ? plan : plan with { Idea = "" }, lines, free, uses, chance);
            if (pieces == null || new Sketch(plan, pieces, chance).Write() is not { } text)
                continue;
            var level = LevelText.Read(text, plan.Number);
            if (!Suits(plan, level, isStrict: i < MostSketches / 2))
                continue;

            played++;
            var quick = game.Try(level, QuickPlays);
            if (quick.LengthAgainstWish is not 0 and var miss)
            {
                // Every second miss makes the next boards a little shorter or longer.
                if (played % 2 == 0)
                    lines = Math.Clamp(lines - 2 * miss, plan.Lines >= 28 ? 28 : 10, plan.Lines <= 12 ? 12 : Math.Min(plan.Lines + 10, 60));
                if (played < MostPlayed || best != null)
                    continue;
            }
            measured++;
            var tries = game.Try(level, plays);
            if (best == null || tries.Miss < best.Value.Tries.Miss)
                best = (text, tries);
            if (tries.Miss == 0)
                break;
        }
        var (kept, result) = best
            ?? throw new InvalidOperationException($"No board suits level {plan.Number}: change its line of the plan.");
        Storage.Write(shelf.PathOf(plan.Number), System.Text.Encoding.UTF8.GetBytes(Tries.WithMoves(kept, result.Aim)));
        return PlayTable.ToRow(result, result.Aim);
    }

    /// <summary>The lowest piece, which the player meets first, has the plan's idea. Pieces that were used little come first.</summary>
    static List<Piece>? Pick(LevelPlan plan, int lines, List<Piece> free, Dictionary<string, int> uses, Random chance)
    {
        var hasClouds = plan.Kinds.Any(kind => kind.Name == "cl");
        var pieces = new List<Piece>();
        while (pieces.Sum(piece => piece.Lines.Length) is var height && height < lines - 1 && pieces.Count < MostPieces)
        {
            var wantsIdea = plan.Idea != "" && (pieces.Count == 0 || chance.Next(3) == 0);
            var isSymmetric = !plan.Wants("lopsided") && pieces.Count > 0 && pieces[^1].IsSymmetric;
            var next = free
                .Where(piece => !pieces.Contains(piece) && (hasClouds || !piece.HasClouds)
                    && height + piece.Lines.Length <= Math.Max(lines + 2, 12))
                .Where(piece => (!wantsIdea || piece.Idea == plan.Idea) && (!isSymmetric || piece.IsSymmetric))
                .MinBy(piece => uses.GetValueOrDefault(piece.Name) + chance.NextDouble() * 14 + (plan.Wants("airy") ? 8 * piece.Fill : 0));
            if (next == null)
                return null;
            pieces.Insert(0, next);
        }
        return pieces;
    }

    bool Suits(LevelPlan plan, Data.Level level, bool isStrict)
    {
        var outline = new Outline(level);
        if (isStrict && (plan.Wants("lopsided") && outline.IsSymmetric || plan.Wants("airy") && outline.Fill >= Outline.Airy))
            return false;
        if (plan.Lines <= 12 && outline.Lines > 12 || plan.Lines >= 28 && outline.Lines < 28)
            return false;
        return Passes(level, ValidationGroupType.CritLevel) && Passes(level, ValidationGroupType.CautionLevel)
            && shelf.LooksNew(plan.Number, outline);
    }

    static bool Passes(Data.Level level, ValidationGroupType group) =>
        LevelValidator.Validate(level, LevelValidator.GetValidationTypesByGroup(group), out _);
}
