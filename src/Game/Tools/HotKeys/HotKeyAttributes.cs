namespace ZelqModule.HotKeyView;

/// <summary>What all declarations of a hot key hold.</summary>
[AttributeUsage(AttributeTargets.Method)]
public abstract class HotKeyDeclaration(string comment, KeyCode key, KeyCode[] subKeys) : Attribute
{
    protected const string CommentFirst = "가독성을 위해 comment를 앞에 적어주세요.";

    public string Comment => comment;
    public KeyCode Key => key;
    public KeyCode[] SubKeys => subKeys;
}

/// <summary>A key for a method of an object, while that is registered; a page is while it is shown.</summary>
public class HotKeyAttribute(string comment, KeyCode key, params KeyCode[] subKeys) : HotKeyDeclaration(comment, key, subKeys)
{
    [Obsolete(CommentFirst)]
    public HotKeyAttribute(KeyCode key, string comment, params KeyCode[] subKeys) : this(comment, key, subKeys)
    {
    }
}

/// <summary>Runs in every frame while its key is held.</summary>
public sealed class ContinuousHotKeyAttribute(string comment, KeyCode key, params KeyCode[] subKeys) : HotKeyAttribute(
    comment, key, subKeys);

/// <summary>A key for a static method, everywhere.</summary>
public class GlobalHotKeyAttribute(string comment, KeyCode key, params KeyCode[] subKeys) : HotKeyDeclaration(comment, key, subKeys)
{
    [Obsolete(CommentFirst)]
    public GlobalHotKeyAttribute(KeyCode key, string comment, params KeyCode[] subKeys) : this(comment, key, subKeys)
    {
    }
}

/// <summary>Runs in every frame while its key is held.</summary>
public sealed class GlobalContinuousHotKeyAttribute(string comment, KeyCode key, params KeyCode[] subKeys)
    : GlobalHotKeyAttribute(comment, key, subKeys);
