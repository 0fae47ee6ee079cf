namespace ZelqModule.Utility;

/// <summary>The clock that an event goes by.</summary>
public interface ITimeGetter
{
    DateTime Now { get; }
}
