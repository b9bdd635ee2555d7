namespace Vorn.Tiel.Model;

using System.Threading.Tasks;

/// <summary>Makes sure that a person plays, where prizes are worth a program's while.</summary>
public interface ICaptchaProcessor
{
    Task<bool> TestIfHuman();
}
