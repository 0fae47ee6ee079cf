namespace Orbolo;

public enum EditClearType { AllBurst = 0, CollectButterfly = 1 }

/// <summary>The shapes that a package of generated levels is made of.</summary>
public enum GENERATOR_PACKAGE_NAME
{
    ALL = 0, HEXA = 1, QUAD = 2, TRI = 3, VER = 4, HEXA_QUAD = 5, HEXA_TRI = 6, HEXA_VER = 7, QUAD_TRI = 8, QUAD_VER = 9, TRI_VER = 10,
}

/// <summary>What a level is about, for its designers: digging, sniping, a puzzle, explosions, labour.</summary>
public readonly record struct LevelType(bool 발굴형, bool 저격형, bool 퍼즐형, bool 폭발형, bool 노동형);

public readonly record struct RandomAssistsInfoEditor(BubbleType type, int probability);
