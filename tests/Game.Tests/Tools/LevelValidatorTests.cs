/*
 * Checks the level validator against small boards written as text. TestLevel.Record turns a board
 * into a level, Find runs one rule over it, and the findings are compared word for word, so a
 * changed message fails as well as a changed verdict. The remaining tests go beyond a single
 * board: limits that depend on the level's number, a rule that breaks down among others, the
 * complete table of rules, and rules that look back over the levels before. These last ones share
 * static state that must be reset before a run, and want the levels in ascending order.
 */
using static Orbolo.LevelValidator.ValidationType;
using Rule = Orbolo.LevelValidator.ValidationType;

namespace Orbolo.Tests;

public class LevelValidatorTests : GameTest
{
    /// <summary>Every kind but hats is known by then.</summary>
    const int LateLevel = 1300;

    /// <summary>
    /// Runs a single rule and drops the verdict that Validate returns, because the tests compare
    /// the findings themselves.
    /// </summary>
    static List<string> Find(Rule rule, Data.Level level)
    {
        LevelValidator.Validate(level, [rule], out var findings);
        return findings;
    }

    /// <summary>
    /// Joins equal cells into one row of a board, so Row(3, "me") gives "me me me".
    /// </summary>
    static string Row(int count, string cell) => string.Join(' ', Enumerable.Repeat(cell, count));

    /// <summary>
    /// In a board a bar ends a row, a space ends a cell, a dot is an empty cell and a plus puts a
    /// cover on a bubble. Positions in the findings are column, then row, from zero: "as+mh as" is
    /// reported at 1,0 because the second bubble lacks the hat. In the findings a bar separates
    /// several expected texts, and null means that the rule has nothing to say.
    /// </summary>
    [Theory]
    [InlineData(CRIT_LEVEL_INVALID_BLOCKER_DROP_CLOUD, "R .|R|. R cl|. R", null)]
    [InlineData(CRIT_LEVEL_INVALID_BLOCKER_DROP_CLOUD, "R .|R|. . . R", "드롭 클라우드 오류: 최상단 버블이나 Cloud와 연결되지 않은 버블들이 있습니다.")]
    [InlineData(CRIT_LEVEL_INVALID_BLOCKER_BLACKHOLE_BETWEEN, "R . bh R bh me bh",
        "블랙홀 사이 버블 오류: 최상단에 블랙홀(2,0)-매칭버블(3,0)-블랙홀(4,0) 패턴이 있습니다.")]
    [InlineData(CRIT_LEVEL_INVALID_BUBBLE_ROW_BOARD, "R|R|R|.|R|R|R", "버블 줄 수 부족: 빈칸을 제외한 버블 줄 수가 6줄로 7줄 미만입니다.")]
    [InlineData(CAUTION_LEVEL_INVALID_BLOCKER_LOW, "R R ah ar or ba", "장치 개수 부족: 다음 장치들이 2개 미만으로 사용되었습니다. Balloon(1개)")]
    [InlineData(CRIT_LEVEL_INVALID_BLOCKER_RANDOMASSIST, "as+mh as", "랜덤어시스트 단독 사용 오류: 미스터리모자 없이 랜덤어시스트 버블이 사용되었습니다. (위치: 1,0)")]
    [InlineData(CAUTION_LEVEL_INVALID_COVER_BOARD_MYSTERYHAT, "as+mh R+mh", "미스터리모자 잘못된 조합: 허용되지 않는 버블 위치에 미스터리모자가 사용되었습니다. (위치: 1,0)")]
    [InlineData(CRIT_LEVEL_INVALID_BLOCKER_KEYLOCK_PAIR, "ke1 ke2 R+lo1 R+lo3",
        "Key-Lock 페어 오류: 2번 Key와 Lock은 반드시 1개씩만 존재해야 합니다. (현재 Key: 1개, Lock: 0개)"
            + "|Key-Lock 페어 오류: 3번 Key와 Lock은 반드시 1개씩만 존재해야 합니다. (현재 Key: 0개, Lock: 1개)")]
    [InlineData(CRIT_LEVEL_INVALID_BLOCKER_LOCK_COVERD_KEY, "R ke1+lo1", "Lock 커버 오류: Lock이 Key 버블 위에 있습니다. 위치: [(1,0)]")]
    [InlineData(CRIT_LEVEL_INVALID_BLOCKER_KEYLOCK_CHAIN_SHARED, "R+lo1 R+lt R+lt R+lo2",
        "Key-Lock 체인 공유 오류: 2개 이상의 Lock이 LockPlate를 공유하고 있습니다.")]
    [InlineData(CRIT_LEVEL_INVALID_BLOCKER_KEYLOCK_CHAIN_SHARED, "R+lo1 R+lt R R+lt R+lo2", null)]
    [InlineData(CRIT_LEVEL_INVALID_BLOCKER_LOCKPLATE_FLOAT, "R+lo1 R+lt R+lv R+lt",
        "LockChain 연결 오류: Lock에 연결되지 않은 독립된 LockChain이 존재합니다. (예: 3,0)")]
    [InlineData(CRIT_LEVEL_INVALID_COLOR_BOARD_ORANGEYELLOW, "O Y", "색상 조합 오류: Orange와 Yellow를 동시에 사용할 수 없습니다.")]
    [InlineData(CRIT_LEVEL_INVALID_COVER_BOARD_SPARK, "R+sp ba+sp", "스파크 커버 오류: 스파크이 사용할 수 없는 버블 타입에 적용되었습니다. 위치: (1,0):Balloon (총 1개)")]
    [InlineData(CRIT_LEVEL_INVALID_COVER_BOARD_SHUTTER, "wo+so wo+sc",
        "셔터(Open) 커버 오류: 셔터(Open)이 사용할 수 없는 버블 타입에 적용되었습니다. 위치: (0,0):Wood (총 1개)"
            + "|셔터(Close) 커버 오류: 셔터(Close)이 사용할 수 없는 버블 타입에 적용되었습니다. 위치: (1,0):Wood (총 1개)")]
    [InlineData(CAUTION_LEVEL_INVALID_COLOR_1_DUO, "R du", "1색 레벨 듀오버블 오류: 1색 레벨에서 듀오버블을 사용할 수 없습니다.")]
    [InlineData(CAUTION_LEVEL_INVALID_FIRSTSHOOTING, "R .|.|ic", null)]
    [InlineData(CAUTION_LEVEL_INVALID_FIRSTSHOOTING, "R .|me|ic", "첫 발사 매치 불가: 최하단에 색상 버블이 없습니다.")]
    [InlineData(CAUTION_LEVEL_INVALID_BLOCKER_BOARD_TOP, "R+wi|R+wi",
        "최상단 장치 배치 오류: 튜토리얼이 아닌 레벨의 최상단에 박쥐, 반딧불, 진흙을 배치할 수 없습니다. 위반 항목: [Wing at (0,0)]")]
    [InlineData(CAUTION_LEVEL_INVALID_BLOCKER_BOARD_BOTTOM, "la . la+wi . la|. . . . R",
        "최하단 라바 배치 오류: 튜토리얼이 아닌 레벨의 최하단에 커버가 없는 라바를 배치할 수 없습니다. 위반 위치: [(0,0)]")]
    [InlineData(CRIT_LEVEL_INVALID_BLOCKER_RUBBERDUCK_OVERLAP, "rd1 rd0 rd1", "러버덕 중복 오류: 같은 상태(ON)의 러버덕 효과 범위가 겹칩니다. (위치: (0,0), (2,0))")]
    [InlineData(CRIT_LEVEL_INVALID_BLOCKER_BOARD_IMPOSSIBLE, ". me R me|. me me", "클리어 불가능 오류: (2,0) 버블이 접근 불가능한 구조에 갇혀 있습니다.")]
    [InlineData(CRIT_LEVEL_INVALID_BLOCKER_BOARD_IMPOSSIBLE, ". R R|. me me|. me R me|. me me", null)]
    [InlineData(CRIT_LEVEL_INVALID_MISSION_BOARD, "R bf bf", "AllBurst 미션에 Butterfly 버블 2개 존재")]
    [InlineData(CAUTION_LEVEL_INVALID_TYPE_BOOSTER_MAX, "R li ra mb ah al+sp or",
        "도움 장치 과다: 6개 종류 사용. 장치 목록: [Arrow, Lightning, MiniBomb, Orb, Rainbow, Spark]")]
    public void A_rule_tells_what_is_wrong_and_where(Rule rule, string board, string? findings)
    {
        var level = TestLevel.Record(board.Replace('|', '\n'), number: LateLevel);
        // Split undoes the bar between findings and each part gets the level's prefix, so the
        // order of the findings counts too. A null becomes an empty list.
        Assert.Equal(findings?.Split('|').Select(static text => $"[레벨 {LateLevel}] {text}") ?? [], Find(rule, level));
    }

    [Fact]
    public void A_kind_may_take_its_share_once_it_is_known()
    {
        // Three of ten bubbles are exactly 30.0%, the lowest share that is reported: the limit
        // itself is already too much.
        var level = TestLevel.Record($"{Row(7, "R")} {Row(3, "me")}", number: LateLevel);
        level.boardCondition.color = [0, 1];
        Assert.Equal(
            [$"[레벨 {LateLevel}] 강철 비율 초과: 전체 버블 10개 중 3개({30.0:F1}%)로 30% 이상 사용되었습니다."],
            Find(CAUTION_LEVEL_INVALID_BLOCKER_MAX_METAL, level));
        // The same board passes both rules here, as the kind arrives at level 11 and 21 is past
        // its first levels.
        level.levelNumber = 21; // ten levels after it is new
        Assert.Empty(Find(CAUTION_LEVEL_INVALID_BLOCKER_MAX_METAL, level));
        Assert.Empty(Find(CRIT_LEVEL_INVALID_BLOCKER_TUTO_METAL, level));
        // Level 10 is the last one before the kind may appear, so the early arrival is reported.
        level.levelNumber = 10;
        Assert.Equal(["[레벨 10] 튜토리얼 강철 조기 등장: Metal이 튜토리얼 레벨(11) 이전에 등장했습니다."], Find(CRIT_LEVEL_INVALID_BLOCKER_TUTO_METAL, level));
    }

    [Fact]
    public void Generated_butterflies_count_for_the_mission()
    {
        // No cell holds a butterfly, which makes the static part 0. The 7 dynamic ones come from
        // the line group settings below, and the level's own count of 9 disagrees with that sum.
        var level = TestLevel.Record("R . .|R R R|R R|R+sp R|R R R R+lv".Replace('|', '\n'), number: LateLevel);
        level.butterflyLineGroupSize = 2;
        level.butterfliesPerGroup = 3;
        level.butterflyCount = 9;
        Assert.Equal(
            [$"[레벨 {LateLevel}] 나비 미션 카운트 불일치: 정적 0 + 동적 7 = 7개 이어야 하는데 butterflyCount=9"], Find(CRIT_LEVEL_INVALID_MISSION_BOARD, level));
    }

    [Fact]
    public void A_rule_that_fails_is_a_finding_and_the_others_go_on()
    {
        var level = TestLevel.Record("R R");
        // With these two scores the star score rule is expected to break down. The findings of the
        // other rules must still arrive.
        level.boardCondition.starScore = [5, 4];
        // One move above the limit of 40 that holds for a board without bubbles that change the
        // number of moves.
        level.boardCondition.moveCount = 41;
        Assert.False(
            LevelValidator.Validate(level, LevelValidator.GetValidationTypesByGroup(ValidationGroupType.CritLevel), out var findings));
        ExpectFailure("검증 오류: CRIT_LEVEL_INVALID_STARSCORE_SETTING");
        // The text of the breakdown itself is filtered out, since ExpectFailure has dealt with it.
        // What remains must match in content and order.
        Assert.Equal(
            [
                "[레벨 1] 버블 개수 부족: 전체 버블이 2개로 70개 미만입니다.", "[레벨 1] 버블 줄 수 부족: 빈칸을 제외한 버블 줄 수가 1줄로 7줄 미만입니다.",
                "[레벨 1] 무브 설정 오류: Plus/Minus/BonusMove 버블이 없으면서 무브수가 41으로 40 초과입니다.", "[레벨 1] 별점수 비어있음",
            ], findings.Where(static finding => !finding.Contains("검증 오류")));
    }

    [Fact]
    public void Every_rule_belongs_to_a_group_and_has_an_operation()
    {
        var groups = Enum.GetValues<ValidationGroupType>().Select(LevelValidator.GetValidationTypesByGroup).ToList();
        // One count for each group, in the order of the enum's values. A new rule changes one of
        // them and the total of 135 below: 70 + 54 + 11.
        Assert.Equal([70, 54, 11], groups.Select(static group => group.Count));
        // Strung together, the groups must give 0 to 134 without a gap, a repeat or a swap, so a
        // rule left out of its group or put into two is noticed.
        Assert.Equal(Enumerable.Range(0, 135), groups.SelectMany(static group => group).Select(static rule => (int)rule));
        // Distinct makes two rules that share one operation fail here, which a plain count of the
        // entries would miss.
        Assert.Equal(135, LevelValidator.ValidationMethods.Values.Distinct().Count());
        // A cast yields a value that the enum doesn't define, which is why the message ends in the
        // bare number.
        Assert.Equal("Unknown group type: 3",
            Assert.Throws<ArgumentException>(static () => LevelValidator.GetValidationTypesByGroup((ValidationGroupType)3)).Message);
    }

    [Fact]
    public void Rules_over_a_run_of_levels_slide_on()
    {
        // The rules below remember earlier levels in static state. Without the reset, levels seen
        // by another test could count towards these runs.
        LevelValidator.ConsecutiveValidationState.Reset();
        var findings = new List<string>();
        for (var number = 2001; number <= 2021; number++)
        {
            // The cloud stands in levels 2001 to 2005, which is exactly the five in a row that get
            // reported.
            var level = TestLevel.Record(number > 2005 ? "R" : "R cl", number: number);
            // Two colours in 2003 and from 2017 on: the twenty levels up to 2020 hold five such
            // levels, and those up to 2021 hold six, so the window reports twice as it slides.
            level.boardCondition.color = number is 2003 or > 2016 ? [0, 1] : [0, 1, 2];
            // Hard levels 2008 and 2010 fit into one window of three. The others are SuperHard,
            // which this rule must not count, or nearly every window would be reported.
            level.difficultyType = number is 2008 or 2010 ? Common.DifficultyType.Hard : Common.DifficultyType.SuperHard;
            foreach (var rule in new[]
            {
                CAUTION_EPISODE_INVALID_BLOCKER_EPISODE_USE,
                CAUTION_EPISODE_INVALID_COLOR_EPISODE_2COLOR,
                CAUTION_EPISODE_INVALID_HARD_EPISODE_CAUTION,
            })
                findings.AddRange(Find(rule, level));
        }
        // Findings come in the order of the level that completes them: 2005, 2010, 2020, 2021.
        Assert.Equal(
            [
                "[레벨 2001~2005] 장치 연속 사용: Cloud이 5레벨 연속 사용",
                "[레벨 2008~2010] 하드 레벨 과다: 3레벨 내에 하드 레벨이 2개 (하드 레벨: 2008, 2010)",
                "[레벨 2001~2020] 2색 레벨 과다: 20레벨 내에 2색 레벨이 5개 (2색 레벨: 2003, 2017, 2018, 2019, 2020)",
                "[레벨 2002~2021] 2색 레벨 과다: 20레벨 내에 2색 레벨이 6개 (2색 레벨: 2003, 2017, 2018, 2019, 2020, 2021)",
            ], findings);
    }
}
