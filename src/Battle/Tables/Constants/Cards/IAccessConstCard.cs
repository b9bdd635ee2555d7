namespace Vorn.Tiel.Host.ConstTable;

using Vorn.CommonData.Enum;

/// <summary>Whatever looks cards up under the rules of the battle it belongs to.</summary>
public interface IAccessConstCard
{
    RuleType RuleType { get; }
}
