using Owed = System.Collections.Generic.Dictionary<string, string>;

namespace Orbolo;

// Each of a player's computers ends a season by itself, but it pays only once: on the one whose end has reached the server.
public partial class SeasonPassManager
{
    /// <summary>While the server hasn't confirmed an end, this holds what earlier seasons owed before it.</summary>
    const string UnsentEndKey = "SEASONPASS_UNSENT_END";

    static readonly string[] owedTexts =
        [UnclaimedRewardsKey, UnclaimedPackFallbacksKey, UnclaimedPassNameKey, UnclaimedEndlessRewardsKey, EndNoticeKey];

    internal static bool HasUnsentEnd => Preferences.Has(UnsentEndKey);

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void FollowSave()
    {
        ReplacedSave.Leaving += TakeBackUnsentEnd;
        SorvanicHelper.OnSuccessDataSync += SendUnsentEnd;
        UnsentChanges.Confirmed += static record =>
        {
            if (record == LiveOpsEventId)
                Preferences.Delete(UnsentEndKey);
        };
    }

    static void NoteUnsentEnd()
    {
        if (HasUnsentEnd)
            return;
        var owed = owedTexts.Where(Preferences.Has).ToDictionary(static key => key, static key => Preferences.GetText(key));
        if (HasUnclaimedEndlessKeys)
            owed[UnclaimedEndlessKeysKey] = $"{Preferences.GetInt(UnclaimedEndlessKeysKey)}";
        Preferences.SetText(UnsentEndKey, JsonWrapper.Serialize(owed));
    }

    /// <summary>These are paid or given up.</summary>
    static void ForgetOwedBefore(string[] keys)
    {
        if (!HasUnsentEnd)
            return;
        var owed = ReadOwedBefore();
        Array.ForEach(keys, key => owed.Remove(key));
        Preferences.SetText(UnsentEndKey, JsonWrapper.Serialize(owed));
    }

    /// <summary>The copy that comes tells whether the season has ended, and who ends it from there pays.</summary>
    static void TakeBackUnsentEnd()
    {
        if (!HasUnsentEnd)
            return;
        var owed = ReadOwedBefore();
        Preferences.Delete(UnsentEndKey);
        Array.ForEach(owedTexts, Preferences.Delete);
        Preferences.Delete(UnclaimedEndlessKeysKey);
        foreach (var (key, text) in owed)
        {
            if (key == UnclaimedEndlessKeysKey && int.TryParse(text, out var keys))
                Preferences.SetInt(key, keys);
            else
                Preferences.SetText(key, text);
        }
    }

    /// <summary>A start's own changes aren't sent by themselves.</summary>
    static void SendUnsentEnd()
    {
        if (HasUnsentEnd)
            SorvanicWrapper.UploadClientData(LiveOpsEventId);
    }

    static Owed ReadOwedBefore() => Json.Default.Read<Owed>(Preferences.GetText(UnsentEndKey)) ?? [];
}
