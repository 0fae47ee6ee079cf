namespace Orbolo;

/// <summary>Explains the badge collection; never opened yet.</summary>
public class CollectionTutorialPopup : SequentialTutorialPopup;
