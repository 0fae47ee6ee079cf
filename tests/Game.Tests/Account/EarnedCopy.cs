/*
 * Builds a device's data as it would look after winnings in many features, by reading the real
 * documents and rewriting single fields in their JSON text.
 */
using System.Text.RegularExpressions;
using ZelqPlatform.Sorvanic;

namespace Orbolo.Tests;

/// <summary>The records of a player who has won something in every feature.</summary>
static class EarnedCopy
{
    /// <summary>
    /// Values are pasted in as raw JSON text. The quotes of the starter list are escaped because
    /// its document is nested as a string inside another one.
    /// </summary>
    static readonly (string Key, string Field, string Value)[] earned =
    [
        ("lucky_box", "streak", "3"), ("lucky_box", "last_open_time", "1804900000"), ("to_the_moon", "winingCount", "2"),
        ("first_purchase", "userPurchaseData", """[\"starter\"]"""), ("coin_dash", "max_tier", "1"),
        ("showdown_live", "tier", "2"), ("moonlit_harvest", "tier", "2"), ("team_battle_milestone", "claimedMask", "1"),
        ("wipe_up", "sc", "40"), ("lucky_draw", "tv_on_shown", "true"), ("user_survey", "phase", "3"), ("season_pass", "progress", "9"),
        ("collectevent", "collect_point", "37"), ("superboost", "cnt", "1"), ("piggybank", "coin", "77"),
        ("carnival_midway", "streakCount", "2"), ("dailyreward", "count", "4"), ("badge_collection", "star", "21"),
        ("blast_mine", "attemptNo", "2"), ("ancient_pulse", "tr", "2"), ("merge", "bs", "4"), ("daily_quest", "token", "5"),
    ];

    /// <summary>What the device holds, with those winnings.</summary>
    public static Dictionary<string, string> Make()
    {
        var copy = Read();
        foreach (var (key, field, value) in earned)
        {
            // The optional backslash finds the field in plain and in nested JSON. The value is
            // either a list up to its first bracket or everything up to a comma or brace, so
            // "coin":0, becomes "coin":77,.
            var played = Regex.Replace(copy[key], $@"(?<=""{field}\\?"":)(\[.*?\]|[^,}}]+)", value);
            // Fails when a field is missing or already has the value, so a renamed field can't
            // quietly leave the copy without its winning.
            Assert.NotEqual(copy[key], played);
            copy[key] = played;
        }
        return copy;
    }

    public static Dictionary<string, string> Read() =>
        SorvanicHelper.Converters.ToDictionary(converter => converter.Key, converter => converter.LoadFromClient(-1)!.ToJsonStr());
}
