/*
 * Answers profile questions with fixed values: avatar and frame lookups give DEFAULT and name
 * decorations give NONE, whatever the item id. The setters report success without storing the
 * choice, so success here doesn't mean that the look has changed.
 */
namespace Orbolo;

/// <summary>The player's picture and name; they stay as they are.</summary>
public class ProfileManager : Singleton<ProfileManager>
{
    public enum AvatarType { NONE = 0, DEFAULT = 1 }
    public enum FrameType { NONE = 0, DEFAULT = 1 }
    /// <summary>
    /// COUNT equals the number of values before it, 0 to 3, and isn't a decoration itself; a new
    /// one goes before it and raises it.
    /// </summary>
    public enum NameDecoType { NONE = 0, GOLDEN = 1, JOURNEY1 = 2, HOLIDAY1 = 3, COUNT = 4 }

    public static string FrameTabBadgePath => "Profile/frameTab";

    public string CachedName => "";

    public static void NotifyMyProfileChanged()
    {
    }

    public string GetOrCreateName() => "Player";
    public AvatarType GetAvatarTypeByItemId(string itemId) => AvatarType.DEFAULT;
    public FrameType GetFrameTypeByItemId(string itemId) => FrameType.DEFAULT;
    public NameDecoType GetNameDecoByItemId(string itemId) => NameDecoType.NONE;
    public ZelqResult SetMyAvatar(AvatarType avatarType) => ZelqResult.Success;
    public ZelqResult SetMyFrame(FrameType frameType) => ZelqResult.Success;
    public ZelqResult EquipNameDecoOnGain(string itemId) => ZelqResult.Success;
    public ZelqResult SetRandomProfile() => ZelqResult.Success;
}
