using System.Text;

namespace Orbolo;

/// <summary>The live state of a feature as a text over the game. There is one of each class, and none in a player's build.</summary>
public abstract class DebugWindow<T> : DebugGui where T : DebugWindow<T>, new()
{
    protected const float Edge = 10;

    readonly StringBuilder text = new();

    public static T? Instance { get; private set; }

    protected virtual float BoxWidth => 700;

    protected virtual GuiStyle BoxStyle { get; } = new(28, TextAlign.TopLeft, new(Edge, Edge, 30, Edge));

    /// <summary>A little below the top of the safe area.</summary>
    protected float Top => Edge + (Screen.Height - Screen.SafeArea.Max.Y) / UnitPixels;

    public static void Initialize()
    {
        if (!Define.IsDeployBuild && Instance == null)
            new GameObject($"{typeof(T).Name} (Runtime)").Add<T>();
    }

    protected override void OnCreate()
    {
        if (Instance != null)
        {
            Destroy(gameObject);
            return;
        }
        Instance = (T)this;
        gameObject.KeepAcrossScenes();
    }

    /// <summary>A failure ends the text with a line that names it.</summary>
    public string GetDebugContent()
    {
        text.Clear();
        try
        {
            foreach (var line in Lines())
                text.Append(line).Append('\n');
        }
        catch (Exception exception)
        {
            text.Append(ErrorLine(exception.Message)).Append('\n');
        }
        return text.ToString();
    }

    /// <summary>The header first. A window is <see cref="NonTryCatchableAttribute"/>, so that what fails here reaches its text.</summary>
    protected abstract IEnumerable<string> Lines();

    protected virtual string ErrorLine(string message) => $"<color=red>오류: {message}</color>";

    /// <summary>Answers the height of the box.</summary>
    protected float DrawBox(float y)
    {
        var content = GetDebugContent().TrimEnd('\n');
        var area = new Box(Edge, y, BoxWidth, HeightOf(content, BoxWidth, BoxStyle));
        Fill(area, Shade);
        Text(area, content, BoxStyle);
        return area.Height;
    }
}

/// <summary>A window that a toggle of its panel shows and hides.</summary>
public abstract class SwitchedDebugWindow<T> : DebugWindow<T> where T : SwitchedDebugWindow<T>, new()
{
    protected static readonly Tint ShowTint = new(.4f, 1, .4f), HideTint = new(1, .4f, .4f);

    public static bool IsVisible { get; set; }

    /// <summary>What the toggle does.</summary>
    public static void Switch(bool isVisible)
    {
        Initialize();
        IsVisible = isVisible;
    }

    public void SetVisibility(bool isVisible) => IsVisible = isVisible;

    /// <summary>The box, or while it is hidden a button that shows it.</summary>
    protected void DrawWithShowButton(string sign, float buttonWidth)
    {
        if (IsVisible)
            DrawBox(Top);
        else
            IsVisible = Button(new(Edge, Top, buttonWidth, 50), $"{sign} 보이기");
    }

    /// <summary>The box with a button beside it that hides it, and that stays to show it again.</summary>
    protected void DrawWithSideToggle(string sign, Tint showTint)
    {
        var x = IsVisible ? Edge + BoxWidth + Edge : Edge;
        if (Button(new(x, Top, 200, 80), IsVisible ? $"{sign} 가리기" : $"{sign} 보이기", 34, IsVisible ? HideTint : showTint))
            IsVisible = !IsVisible;
        if (IsVisible)
            DrawBox(Top);
    }
}
