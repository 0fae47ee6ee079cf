/*
 * Turns a board's state into saved text and back, for the board's own storage and for text handed
 * in from elsewhere. BuildSaveData gathers the state and Serialize makes the text; on the way back
 * the text is decoded, IsRestorable checks that it belongs to this board and player, and only then
 * ApplySave overwrites the state. ApplySave builds the rivals again from the saved seed and lays
 * the saved scores and profiles over them.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

public partial class LocalDummyInstance
{
    /// <summary>The saved text of the board, which is JSON only when the compact form fails. Null before its first use.</summary>
    public string? ExportJson() => _initialized ? Serialize(BuildSaveData()) : null;

    /// <summary>Takes a saved text from elsewhere in place of the present state, when it fits this board and player.</summary>
    public bool ApplyExternalData(string? json)
    {
        if (_config is null || LocalDummySaveCodec.Decode(json) is not { } save)
            return false;
        // The check comes before any field is touched, so a rejected text leaves the present board
        // as it was.
        if (!IsRestorable(save, out var reason))
        {
            EngineLog.Warning($"[LocalDummy] 외부 데이터 무효 ({_seasonKey}: {reason}) → 무시.");
            return false;
        }
        // Marks the board as built, so that a later EnsureInit doesn't load or generate over the
        // applied state. Clearing _confirmed lets a board that was already confirmed count as
        // joined again.
        _initialized = true;
        _confirmed = false;
        ApplySave(save);
        Save();
        return true;
    }

    /// <summary>
    /// Looks only for text under the key; whether it decodes and fits is settled in
    /// TryLoadValidSave.
    /// </summary>
    bool HasSavedData() => !string.IsNullOrEmpty(_storage?.Load(_seasonKey));

    void Save() => _storage?.Save(_seasonKey, Serialize(BuildSaveData()));

    /// <summary>
    /// Encode answers null when it fails, and the JSON written instead is readable by the same
    /// Decode, which tells the two apart by their prefix.
    /// </summary>
    static string Serialize(LocalDummySaveData save) => LocalDummySaveCodec.Encode(save) ?? Json.Fields.Write(save);

    LocalDummySaveData BuildSaveData() => new()
    {
        seasonKey = _seasonKey,
        userId = CurrentUserId(),
        seed = _seed,
        PlayerJoinedAtUtc = _joinedAtUtc,
        LastSimulationAtUtc = _lastSimulationAtUtc,
        scores = [.. _dummies.Select(dummy => dummy.score)],
        frameIds = [.. _dummies.Select(dummy => dummy.frameIdx)],
        avatarIds = [.. _dummies.Select(dummy => dummy.avatarIdx)],
        nicknameIndices = [.. _dummies.Select(dummy => dummy.nicknameIdx)],
        goldenNames = [.. _dummies.Select(dummy => dummy.goldenName)],
        nameDecos = [.. _dummies.Select(dummy => dummy.nameDeco)],
    };

    LocalDummySaveData? TryLoadValidSave()
    {
        if (LocalDummySaveCodec.Decode(_storage?.Load(_seasonKey)) is not { } save)
            return null;
        if (IsRestorable(save, out var reason))
            return save;
        EngineLog.Warning($"[LocalDummy] 저장 데이터 무효 ({_seasonKey}: {reason}) → 신규 생성.");
        return null;
    }

    bool IsRestorable(LocalDummySaveData? save, out string? reason)
    {
        // The arms run in order, so the null arm must stay first: the later ones read the save.
        // Missing scores fail the length test too, and show as -1 in the reason.
        reason = save switch
        {
            null => "null",
            _ when save.seasonKey != _seasonKey => "시즌 키 불일치",
            // Who joined before his first login had no id yet.
            _ when !string.IsNullOrEmpty(save.userId) && save.userId != CurrentUserId() => "유저 불일치",
            _ when save.scores?.Length != Config.dummyCount =>
                FormattableString.Invariant($"scores 길이 불일치({save.scores?.Length ?? -1} vs dummyCount {Config.dummyCount})"),
            _ when !IsValidTicks(save.playerJoinedAtUtcTicks) || !IsValidTicks(save.lastSimulationAtUtcTicks) => "시간 값 손상",
            _ => null,
        };
        return reason is null;
    }

    /// <summary>
    /// The DateTime constructor throws on ticks outside this range, so they are tested before
    /// ApplySave reads the times.
    /// </summary>
    static bool IsValidTicks(long ticks) => ticks >= 0 && ticks <= DateTime.MaxValue.Ticks;

    /// <summary>Kinds and times of appearance aren't saved: they come from the seed.</summary>
    void ApplySave(LocalDummySaveData save)
    {
        _seed = save.seed;
        _joinedAtUtc = save.PlayerJoinedAtUtc;
        _lastSimulationAtUtc = save.LastSimulationAtUtc;
        // Needs the seed and the join time set above, since JoinAfterMinutes reads _joinedAtUtc.
        // It also replaces the list, so scores and profiles can only be applied after it.
        _dummies = DummyTableGenerator.Build(Config, _seed, Profiles, JoinAfterMinutes());
        ApplyScores(save.scores);
        ApplyProfiles(save);
    }

    void ApplyScores(int[]? scores)
    {
        foreach (var (dummy, score) in _dummies.Zip(scores ?? []))
            dummy.score = score;
    }

    void ApplyProfiles(LocalDummySaveData save)
    {
        // A column of the wrong length is skipped and the generated value stays. Values are looked
        // up by id but were saved by list position, so a rival's id must equal its place in
        // _dummies.
        foreach (var dummy in _dummies)
        {
            if (IsUsable(save.frameIds))
                dummy.frameIdx = save.frameIds[dummy.id];
            if (IsUsable(save.avatarIds))
                dummy.avatarIdx = save.avatarIds[dummy.id];
            if (IsUsable(save.nicknameIndices))
            {
                dummy.nicknameIdx = save.nicknameIndices[dummy.id];
                // Only the index is saved, so the name has to be looked up again to match it.
                dummy.nickname = DummyTableGenerator.ResolveNickname(Profiles, dummy.nicknameIdx);
            }
            if (IsUsable(save.goldenNames))
                dummy.goldenName = save.goldenNames[dummy.id];
            // Rivals of a board from before decorations don't suddenly get some.
            dummy.nameDeco = IsUsable(save.nameDecos) ? save.nameDecos[dummy.id] : 0;
        }
    }

    bool IsUsable([NotNullWhen(true)] int[]? values) => values?.Length == _dummies.Count;
}
