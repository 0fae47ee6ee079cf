/*
 * Reads an object's local position or scale, replaces some coordinates and writes the whole vector
 * back. The position methods all end in Place, which assigns the result. GetChildComponentNamed
 * instead looks up a child by path and gives null if no live object is there.
 */
namespace ZelqPlatform.Core;

/// <summary>Changes single coordinates of an object's place in its parent.</summary>
public static class TransformExt
{
    public static int SetLocalPositionXY(this Transform tr, float x, float y) => Place(tr, new(x, y, tr.LocalPosition.Z));
    /// <summary>
    /// Set replaces and Add shifts: from (1, 2, 3), setting X to 5 gives (5, 2, 3), adding 5 gives
    /// (6, 2, 3).
    /// </summary>
    public static int SetLocalPositionX(this Transform tr, float x) => Place(tr, tr.LocalPosition with { X = x });
    public static int SetLocalPositionY(this Transform tr, float y) => Place(tr, tr.LocalPosition with { Y = y });
    public static int SetLocalPositionZ(this Transform tr, float z) => Place(tr, tr.LocalPosition with { Z = z });
    public static int AddLocalPositionX(this Transform tr, float x) => Place(tr, tr.LocalPosition + new Vector3(x, 0, 0));
    public static int AddLocalPositionY(this Transform tr, float y) => Place(tr, tr.LocalPosition + new Vector3(0, y, 0));
    public static int AddLocalPositionZ(this Transform tr, float z) => Place(tr, tr.LocalPosition + new Vector3(0, 0, z));

    /// <summary>
    /// The vector is a value type, so changing a coordinate of what the property returns wouldn't
    /// reach the transform; it has to be assigned whole.
    /// </summary>
    static int Place(Transform tr, Vector3 position)
    {
        tr.LocalPosition = position;
        return ZelqConstants.Success;
    }

    public static int SetLocalScaleXY(this Transform tr, float x, float y)
    {
        // Z is read back so that it keeps its scale.
        tr.LocalScale = new(x, y, tr.LocalScale.Z);
        return ZelqConstants.Success;
    }

    /// <summary>The component of the object at a path below this one.</summary>
    public static T? GetChildComponentNamed<T>(this Transform parent, string path) where T : class =>
        parent.FindChild(path).Live()?.Get<T>();
}
