namespace Vorn.Tiel.Model;

public enum ERuneType
{
    Undefined = 0,
    Type1 = 1,
    Type2 = 2,
    Type3 = 3,
    Type4 = 4,
    TypeRandom = 5,
}
