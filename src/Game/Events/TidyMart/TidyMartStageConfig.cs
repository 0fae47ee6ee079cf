/*
 * Describes the goods and the ten stages as fixed tables, and reads rewards and the start grant
 * from the current TidyMartConfig. A stage has one entry in StageMetas and one in StagePatterns at
 * the same index, and the two must be changed together. In these patterns each letter stands for
 * one kind and occurs exactly three times in its stage, so a stage has three times as many goods
 * as kinds. The Get methods take stage numbers from 1 and turn them into indexes.
 */
using static Orbolo.TidyMart.TidyMartColor;

namespace Orbolo.TidyMart;

public enum TidyMartColor { Red = 0, Orange = 1, Yellow = 2, Green = 3, Blue = 4 }

public readonly record struct TidyMartObjectInfo(TidyMartColor Color, string DisplayName, string SpriteId);

/// <param name="RequiredToken">The gloves that a stage is reckoned to take; only logged.</param>
public readonly record struct TidyMartStageMeta(int CellCount, int LayerCount, int KindCount, int TotalObjects, int RequiredToken);

/// <summary>The twenty goods, and the ten stages of a round, counted from 1.</summary>
[NonTryCatchable]
public static class TidyMartStageConfig
{
    public const int MaxStageNumber = TokenRoundManager.StageCount, UnlockLevelNumber = TokenRoundManager.OpeningLevel;
    /// <summary>
    /// No shelf in a pattern has more than three letters, and no stage more than three rows.
    /// </summary>
    public const int SlotsPerCell = 3, MaxLayerPerCell = 3;

    /// <summary>
    /// Opens stages 7 to 10, so a change here alters four stages. It puts 26 goods on 12 shelves of
    /// 3 slots, which leaves 10 slots free for moves.
    /// </summary>
    const string FullFront = "AAB / AC / BD / CE / DF / EG / FH / GI / HJ / IK / JL / MNO";
    /// <summary>
    /// Shared by stages 9 and 10; its 24 goods complete the kinds A to O, which the front begins.
    /// </summary>
    const string FullMiddle = "DE / FG / HI / JK / BL / CM / KN / LO / MP / NQ / OR / ST";

    /// <summary>A good's index is its id on the boards.</summary>
    public static readonly TidyMartObjectInfo[] ObjectPool =
    [
        new(Red, "ketchup", "obj_ketchup_red"),
        new(Red, "popcorn", "obj_popcorn_red"),
        new(Red, "cola", "obj_cola_red"),
        new(Red, "clock", "obj_clock_red"),
        new(Orange, "orangejuice", "obj_orangejuice_orange"),
        new(Orange, "carrot", "obj_carrot_orange"),
        new(Orange, "bread", "obj_bread_orange"),
        new(Orange, "candy", "obj_candy_orange"),
        new(Yellow, "mustard", "obj_mustard_yellow"),
        new(Yellow, "icecream", "obj_icecream_yellow"),
        new(Yellow, "banana", "obj_banana_yellow"),
        new(Yellow, "chocolate", "obj_chocolate_yellow"),
        new(Green, "can_green", "obj_can_green"),
        new(Green, "avocado", "obj_avocado_green"),
        new(Green, "pet_green", "obj_pet_green"),
        new(Green, "chip", "obj_chip_green"),
        new(Blue, "milk", "obj_milk_blue"),
        new(Blue, "pet_blue", "obj_pet_blue"),
        new(Blue, "sprayer", "obj_sprayer_blue"),
        new(Blue, "can_blue", "obj_can_blue"),
    ];

    /// <summary>
    /// The first four numbers can be counted from the patterns. Stage 3 has 6 shelves in 2 rows,
    /// with 13 goods in front and 5 behind: 18 in all, or 3 each of 6 kinds. Stages 8 to 10 use 20
    /// kinds, as many as ObjectPool holds.
    /// </summary>
    public static readonly TidyMartStageMeta[] StageMetas =
    [
        new(4, 1, 3, 9, 5), new(6, 1, 5, 15, 9), new(6, 2, 6, 18, 11), new(7, 2, 7, 21, 13), new(9, 2, 9, 27, 17),
        new(11, 3, 13, 39, 26), new(12, 3, 16, 48, 33), new(12, 3, 20, 60, 41), new(12, 3, 20, 60, 42), new(12, 3, 20, 60, 45),
    ];

    /// <summary>For each stage its rows from the front to the back: shelves between slashes, one letter a good.</summary>
    public static readonly string[][] StagePatterns =
    [
        ["CBA / BB / AC / CA"],
        ["AAB / BCD / CE / AD / BE / CDE"],
        ["AAB / AC / BD / CE / DF / EF", "C / DE / F / B / EMPTY / EMPTY"],
        ["AAB / AC / BD / CE / DF / EG / FG", "DE / F / G / B / C / EMPTY / EMPTY"],
        ["AAB / AC / BD / CE / DF / EG / FH / GI / HI", "DE / FG / H / I / B / C / EMPTY / EMPTY / EMPTY"],
        [
            "AAB / AC / BD / CE / DF / EG / FH / GI / HJ / IK / JL",
            "DE / FG / HI / JK / BL / C / K / L / EMPTY / EMPTY / EMPTY",
            "M / EMPTY / M / EMPTY / EMPTY / EMPTY / EMPTY / EMPTY / EMPTY / EMPTY / M",
        ],
        [
            FullFront,
            "DE / FG / HI / JK / BL / CM / KN / LO / O / M / EMPTY / EMPTY",
            "P / NP / P / EMPTY / EMPTY / EMPTY / EMPTY / EMPTY / EMPTY / EMPTY / EMPTY / EMPTY",
        ],
        [
            FullFront,
            "DE / FG / HI / JK / BL / CM / KN / LO / MP / NQ / OR / EMPTY",
            "PQS / RST / ST / Q / R / T / EMPTY / EMPTY / EMPTY / P / EMPTY / EMPTY",
        ],
        [FullFront, FullMiddle, "PQS / RST / P / Q / RT / EMPTY / EMPTY / EMPTY / EMPTY / EMPTY / EMPTY / EMPTY"],
        [FullFront, FullMiddle, "QS / RT / P / Q / R / P / S / T / EMPTY / EMPTY / EMPTY / EMPTY"],
    ];

    public static int ObjectPoolSize => ObjectPool.Length;

    public static int SeasonStartTokenGrant => TidyMartConfig.Current.SeasonStartTokenGrant;

    /// <summary>
    /// Read from the current config at each call, so it must have an entry for each stage that is
    /// paid.
    /// </summary>
    public static RewardInfo[][] StageRewards => TidyMartConfig.Current.StageRewards;

    /// <summary>
    /// Stage 1 reads index 0 and stage 10 index 9; 0 or 11 throws.
    /// </summary>
    public static TidyMartStageMeta GetStageMeta(int stageNumber) => StageMetas[stageNumber - 1];

    public static string[] GetStagePattern(int stageNumber) => StagePatterns[stageNumber - 1];

    public static RewardInfo[] GetStageRewards(int stageNumber) => StageRewards[stageNumber - 1];
}
