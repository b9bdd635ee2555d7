namespace Vorn.Tiel.Model;

/// <summary>Numbers of crowns that only the first few players of a season reach.</summary>
public enum ECrownRecordType
{
    Normal = 0,
    First6000 = 1,
    First7000 = 2,
    First8000 = 3,
    First9000 = 4,
    First10000 = 5,
}
