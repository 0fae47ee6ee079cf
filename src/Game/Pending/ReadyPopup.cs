namespace Orbolo;

/// <summary>The popup before a level.</summary>
public class ReadyPopup : BasePopupHandler;
