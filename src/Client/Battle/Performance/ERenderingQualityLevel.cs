namespace Vorn.Tiel.Model;

public enum ERenderingQualityLevel
{
    High = 0,
    Medium = 1,
    Low = 2,
}
