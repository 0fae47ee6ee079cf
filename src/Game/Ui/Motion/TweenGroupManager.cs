using System.Diagnostics.CodeAnalysis;

namespace Orbolo;

/// <summary>
/// Speeds up or slows down all motion of a screen together: its tweens carry the group's name as their id. A new tween asks
/// for the speed with <see cref="TryGetTimeScale"/>.
/// </summary>
public static class TweenGroupManager
{
    static readonly Dictionary<string, float> groupTimeScales = [];

    /// <summary>Ends what still moves under this name and begins with normal speed.</summary>
    public static ZelqResult RegisterGroup(string groupId)
    {
        if (!IsName(groupId))
            return ZelqResult.Failure;
        Tweens.Kill(groupId);
        groupTimeScales[groupId] = 1;
        return ZelqResult.Success;
    }

    public static ZelqResult UnregisterGroup(string groupId)
    {
        if (!IsName(groupId))
            return ZelqResult.Failure;
        if (groupTimeScales.Remove(groupId))
            Tweens.Kill(groupId);
        return ZelqResult.Success;
    }

    public static ZelqResult SetTimeScale(string groupId, float timeScale)
    {
        if (!IsName(groupId))
            return ZelqResult.Failure;
        if (!groupTimeScales.ContainsKey(groupId))
        {
            DebugWrapper.LogError($"TweenGroupManager: 그룹 '{groupId}'가 등록되지 않았습니다. RegisterGroup를 먼저 호출해야 합니다.");
            return ZelqResult.Failure;
        }
        groupTimeScales[groupId] = timeScale;
        Tweens.SetTimeScale(groupId, timeScale);
        return ZelqResult.Success;
    }

    public static ZelqResult ResetTimeScale(string groupId) => SetTimeScale(groupId, 1);

    /// <summary>Without such a group the speed is the normal one.</summary>
    public static bool TryGetTimeScale(string? groupId, out float timeScale)
    {
        timeScale = 1;
        if (string.IsNullOrEmpty(groupId) || !groupTimeScales.TryGetValue(groupId, out var known))
            return false;
        timeScale = known;
        return true;
    }

    static bool IsName([NotNullWhen(true)] string? groupId)
    {
        if (!string.IsNullOrEmpty(groupId))
            return true;
        DebugWrapper.LogError("groupId cannot be null or empty.");
        return false;
    }
}

/// <summary>Names the group that everything below this object moves with.</summary>
public class TweenGroupContext : Component
{
    public string? GroupId { get; private set; }

    public ZelqResult Initialize(string groupId)
    {
        GroupId = groupId;
        return ZelqResult.Success;
    }
}
