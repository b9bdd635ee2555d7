namespace Vorn.Tiel.Model;

public enum ETutorialType
{
    Main = 0,
    CardLevelUp = 1,
    Mastery = 2,
    DorozPass = 3,
    League = 4,
}

/// <summary>The steps of the first lessons. The server keeps their numbers.</summary>
public enum EMainTutorialStep
{
    Undefined = 0,
    Main1010 = 1010,
    Main1020 = 1020,
    Main1030 = 1030,
    Main1040 = 1040,
    Main1050 = 1050,
    Main1060 = 1060,
    Main1070 = 1070,
    Main1080 = 1080,
    Main1090 = 1090,
    Complete1 = 1100,
    Main2010 = 2010,
    Main2020 = 2020,
    Main2030 = 2030,
    Complete2 = 2040,
    Main3010 = 3010,
    Main3020 = 3020,
    Main3030 = 3030,
    Complete3 = 3040,
    Main4010 = 4010,
    Main4020 = 4020,
    Main4030 = 4030,
    Complete4 = 4040,
    Main5010 = 5010,
    Main5020 = 5020,
    Complete5 = 5050,
    Main6010 = 6010,
    Main6020 = 6020,
    Main6030 = 6030,
    Complete6 = 6040,
    Main7010 = 7010,
    Main7020 = 7020,
    Main7030 = 7030,
    Complete7 = 7040,
    CompleteAll = 7040,
}

public enum EMasteryTutorialStep
{
    Intro = 1010,
    SelectSlot = 2010,
    Complete = 3010,
}

public enum EDorozPassTutorialStep
{
    Intro = 1010,
    Complete = 2010,
}

public enum ECardLevelUpTutorialStep
{
    Intro = 1010,
    Complete = 2010,
}

public enum ELeagueTutorialStep
{
    Intro = 1010,
    Complete = 2010,
}
