/*
 * Compares the list of seasons with their definitions, catalogs, atlases, colours and text keys,
 * and returns the mismatches as Problems; an empty list means that none was found. The caller
 * fills Inputs with plain collections and lookup functions, and the checks work on these. Validate
 * joins the listing, the periods and the template residues with CheckDefinition for each
 * definition, which goes on to CheckCatalog and from there to CheckColors. The inner checks yield
 * only a category or a text, and their callers add the rest. They are lazy iterators that run
 * while Validate builds its list.
 */
namespace Orbolo;

/// <summary>Checks that the seasons' tables, pictures and texts fit together. It is for tools and tests; the game never runs it.</summary>
[NonTryCatchable]
public static class CollectionSeasonRegistryValidator
{
    public enum Category
    {
        Listing = 0, Field = 1, Catalog = 2, Atlas = 3, SetColor = 4, Localization = 5, Emblem = 6, Period = 7, TemplateResidue = 8,
    }

    public readonly record struct Problem(string SeasonId, Category Category, string Message)
    {
        public override string ToString() => $"[{SeasonId}] {Category}: {Message}";
    }

    public sealed class Inputs
    {
        public IReadOnlyList<CollectionSeasonInfo> Listed = [];
        public Dictionary<string, SeasonInput> Definitions = [];
        /// <summary>
        /// The defaults know nothing: a lookup left unset makes its checks report problems instead
        /// of passing quietly.
        /// </summary>
        public Func<string, CatalogInput?> CatalogOf = static _ => null;
        public Func<string, string?> ThemeNameOf = static _ => null;
        public Func<string, bool> LocalizationHas = static _ => false;
        public HashSet<string> ResidentSpriteNames = [];

        /// <summary>The colours that have a background for a set's page.</summary>
        public HashSet<string> KnownColorNames = [];

        /// <summary>
        /// Taken from the saved data's own dimensions, so a catalog that wouldn't fit the album is
        /// reported.
        /// </summary>
        public int ExpectedSetCount = CollectionUserData.SetCount, ExpectedBadgesPerSet = CollectionUserData.BadgesPerSet;

        /// <summary>A season's pictures that a template shows without a binder.</summary>
        public List<(string Template, string Sprite, string SeasonId)> TemplateResidues = [];
    }

    public sealed class SeasonInput
    {
        /// <summary>
        /// Where a flag is false, the sprites of that atlas are not compared, so a missing atlas
        /// gives one problem and not one for each picture.
        /// </summary>
        public bool HasBadgeAtlas, HasSetIconAtlas;
        public HashSet<string> BadgeAtlasSprites = [], SetIconAtlasSprites = [];
        public List<(string? Token, string? Color)> SetColors = [];
        public List<(string Field, bool IsPresent)> ThemeSprites = [];
    }

    public sealed class CatalogInput
    {
        public int BadgeCount, SetCount, BadgesPerSet;
        public List<string> SpriteNames = [], NameKeys = [], SetTokens = [];
    }

    /// <summary>
    /// Raises the first letter only: "paris" gives "Paris", and a single "a" gives "A".
    /// </summary>
    public static string SetDisplayNameKey(string? setToken) =>
        string.IsNullOrEmpty(setToken) ? "" : char.ToUpperInvariant(setToken[0]) + setToken[1..];

    /// <summary>
    /// The token is the fifth part between underscores: "a_b_c_d_paris_2" gives "paris". Null, or a
    /// name with fewer than five parts, gives an empty text.
    /// </summary>
    public static string SetTokenOf(string? spriteName) => spriteName?.Split('_') is [_, _, _, _, var token, ..] ? token : "";

    /// <summary>
    /// Goes through Definitions, so a definition that isn't listed is checked in full as well,
    /// while a listed season without one is left to CheckListing.
    /// </summary>
    public static List<Problem> Validate(Inputs? inputs) => inputs is null ? [new("", Category.Listing, "입력이 없다")] :
    [
        .. CheckListing(inputs),
        .. CheckPeriods(inputs.Listed),
        .. from residue in inputs.TemplateResidues
           select new Problem(residue.SeasonId, Category.TemplateResidue,
               $"프리팹 {residue.Template} 에 시즌 그림 {residue.Sprite} 이 직접 물려 있다 — 시즌 그림 노드(CollectionSeasonArtBinder)로 정의에서 받아야 한다"),
        .. from season in inputs.Definitions
           from finding in CheckDefinition(inputs, season.Key, season.Value)
           select new Problem(season.Key, finding.Category, finding.Message),
    ];

    public static string Summary(Inputs inputs) => string.Join('\n',
    [
        $"시즌 {inputs.Listed.Count}개",
        .. from season in inputs.Listed
           let theme = inputs.ThemeNameOf(season.SeasonId) is { Length: > 0 } name ? name : "(테마 이름 없음)"
           let lack = inputs.Definitions.ContainsKey(season.SeasonId) ? "" : " (정의 없음)"
           select $"  {season.SeasonId} {theme} {season.StartUtc:yyyy-MM-dd} ~ {LastDay(season):yyyy-MM-dd}{lack}",
    ]);

    /// <summary>
    /// EndUtc is the first moment after the season, so an end of 2026-12-01 is shown as 2026-11-30.
    /// </summary>
    static DateTime LastDay(CollectionSeasonInfo season) => season.EndUtc.AddDays(-1);

    static IEnumerable<Problem> CheckListing(Inputs inputs)
    {
        var ids = inputs.Listed.Select(static season => season.SeasonId).ToList();
        foreach (var id in ids)
        {
            if (!inputs.Definitions.ContainsKey(id))
                yield return new(
                    id, Category.Listing, "시즌 목록에는 있는데 정의 에셋이 없다 — Resources/" + CollectionSeasonDefinition.ResourcePathOf(id));
            if (string.IsNullOrEmpty(inputs.ThemeNameOf(id)))
                yield return new(id, Category.Field, "시즌 목록의 테마 이름이 비어 있다");
        }
        // The other direction: the loop above finds listed seasons without a definition, this one
        // definitions that are not listed.
        foreach (var id in inputs.Definitions.Keys.Except(ids))
            yield return new(id, Category.Listing, "정의는 있는데 시즌 목록에 없다 — 열리지 않는 시즌이다");
    }

    static IEnumerable<Problem> CheckPeriods(IReadOnlyList<CollectionSeasonInfo> listed)
    {
        HashSet<string> seen = [];
        // Add returns false from the second occurrence on, so an id listed three times gives two
        // problems. The filter changes the set as it runs, so it must be enumerated only once.
        foreach (var season in listed.Where(season => !seen.Add(season.SeasonId)))
            yield return new(season.SeasonId, Category.Period, "시즌 식별자가 목록에 두 번 있다");
        // Sorted by start, so the order of the list doesn't matter. Each season is then compared
        // with the next one, and a list of one or none has no pairs.
        var sorted = listed.OrderBy(static season => season.StartUtc).ToList();
        foreach (var (before, season) in sorted.Zip(sorted.Skip(1)))
        {
            var last = LastDay(before);
            var start = season.StartUtc;
            // A fitting season starts exactly at the end of the one before. With an end of
            // 2026-12-01, a start on 2026-11-30 overlaps, one on 2026-12-02 leaves a gap, and one
            // on 2026-12-01 yields nothing.
            if (start < before.EndUtc)
                yield return new(
                    season.SeasonId, Category.Period, $"{before.SeasonId}(~{last:yyyy-MM-dd})와 기간이 겹친다(시작 {start:yyyy-MM-dd})");
            else if (start > before.EndUtc)
                yield return new(
                    season.SeasonId, Category.Period, $"{before.SeasonId} 종료({last:yyyy-MM-dd})와 시작({start:yyyy-MM-dd}) 사이가 비어 있다");
        }
    }

    static IEnumerable<(Category Category, string Message)> CheckDefinition(Inputs inputs, string id, SeasonInput season)
    {
        if (!season.HasBadgeAtlas)
            yield return (Category.Field, "badgeAtlas 가 비어 있다");
        if (!season.HasSetIconAtlas)
            yield return (Category.Field, "setIconAtlas 가 비어 있다");
        foreach (var sprite in season.ThemeSprites.Where(static sprite => !sprite.IsPresent))
            yield return (Category.Field, $"시즌 그림 {sprite.Field} 이 비어 있다");
        // Without a catalog there is one problem, and the checks of its contents are skipped.
        if (inputs.CatalogOf(id) is { } catalog)
            foreach (var finding in CheckCatalog(inputs, season, catalog))
                yield return finding;
        else
            yield return (Category.Catalog, $"카탈로그 {id} 가 생성되어 있지 않다 — generate.py --season {id}");

        // The text key and the emblem names below are made from the theme, so without one there is
        // nothing to look up. For a listed season CheckListing reports the empty name.
        if (inputs.ThemeNameOf(id) is not { Length: > 0 } theme)
            yield break;
        if (!inputs.LocalizationHas(theme))
            yield return (Category.Localization, $"테마 이름 키 \"{theme}\" 이 현지화 원문에 없다");
        // The pattern with var matches whatever comes and only names the emblem; the lookup in
        // ResidentSpriteNames is what decides.
        foreach (var grade in (CollectionEmblemGrade[])[CollectionEmblemGrade.Gold, CollectionEmblemGrade.Diamond])
            if (CollectionEmblem.SpriteNameOfTheme(theme, grade) is var emblem && !inputs.ResidentSpriteNames.Contains(emblem))
                yield return (Category.Emblem, $"엠블럼 {emblem} 이 상주 스프라이트 캐시(BaseSpriteCacheScriptable)에 없다");
    }

    static IEnumerable<(Category, string)> CheckCatalog(Inputs inputs, SeasonInput season, CatalogInput catalog)
    {
        var sets = inputs.ExpectedSetCount;
        var perSet = inputs.ExpectedBadgesPerSet;
        // All three numbers have to fit at once: 10 sets of 9 would need a BadgeCount of 90.
        if ((catalog.BadgeCount, catalog.SetCount, catalog.BadgesPerSet) != (sets * perSet, sets, perSet))
            yield return (Category.Catalog,
                $"카탈로그 크기가 저장 형식과 다르다 — 배지 {catalog.BadgeCount}/{sets * perSet}, 세트 {catalog.SetCount}/{sets}, 세트당 "
                    + $"{catalog.BadgesPerSet}/{perSet}");
        foreach (var sprite in catalog.SpriteNames.Where(name => season.HasBadgeAtlas && !season.BadgeAtlasSprites.Contains(name)))
            yield return (Category.Atlas, $"배지 그림 {sprite} 이 배지 아틀라스에 없다");
        // The icon's name is built from the token, so "paris" needs the sprite "icon_paris".
        foreach (var token in catalog.SetTokens.Where(token => season.HasSetIconAtlas
            && !season.SetIconAtlasSprites.Contains("icon_" + token)))
            yield return (Category.Atlas, $"세트 아이콘 icon_{token} 이 세트 아이콘 아틀라스에 없다");
        foreach (var message in CheckColors(inputs, season, catalog))
            yield return (Category.SetColor, message);
        // Looks up the display key and not the token itself: for "paris" the texts must have
        // "Paris".
        foreach (var key in catalog.SetTokens.Select(SetDisplayNameKey).Where(key => !inputs.LocalizationHas(key)))
            yield return (Category.Localization, $"세트 이름 키 \"{key}\" 이 현지화 원문에 없다");
        foreach (var key in catalog.NameKeys.Where(key => !inputs.LocalizationHas(key)))
            yield return (Category.Localization, $"배지 이름 키 \"{key}\" 이 현지화 원문에 없다");
    }

    static IEnumerable<string> CheckColors(Inputs inputs, SeasonInput season, CatalogInput catalog)
    {
        // A wrong count doesn't stop the checks below, which go on to name the sets concerned.
        if (season.SetColors.Count != catalog.SetCount)
            yield return $"세트 색이 {season.SetColors.Count}줄인데 세트는 {catalog.SetCount}개다";
        Dictionary<string, string?> colors = [];
        foreach (var (token, color) in season.SetColors)
        {
            // A line without a token never reaches the dictionary. Of two lines with the same
            // token the first keeps its colour, and that is the one checked below.
            if (string.IsNullOrEmpty(token))
                yield return "세트 색의 토큰이 비어 있다";
            else if (!colors.TryAdd(token, color))
                yield return $"세트 색 토큰 {token} 이 두 번 있다";
        }
        // Gives at most one problem for each token: no line, an empty colour, or a colour without
        // a background. The last is checked only if KnownColorNames has entries.
        foreach (var token in catalog.SetTokens)
        {
            if (!colors.TryGetValue(token, out var color))
                yield return $"세트 {token} 의 색이 없다";
            else if (string.IsNullOrEmpty(color))
                yield return $"세트 {token} 의 색 이름이 비어 있다";
            else if (inputs.KnownColorNames.Count > 0 && !inputs.KnownColorNames.Contains(color))
                yield return $"세트 {token} 의 색 {color} 에 맞는 팝업 배경(bg_setpopup_{color})이 없다";
        }
        // What is left are lines whose token the catalog doesn't have, such as a misspelt one.
        foreach (var token in colors.Keys.Except(catalog.SetTokens))
            yield return $"세트 색 토큰 {token} 은 카탈로그에 없는 세트다";
    }
}
