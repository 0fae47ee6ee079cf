namespace Orbolo;

/// <summary>Faults that make a level invalid, warnings about its design, and warnings about a run of levels.</summary>
public enum ValidationGroupType
{
    CritLevel = 0,
    CautionLevel = 1,
    CautionEpisode = 2,
}
