namespace Vorn.Tiel.Model;

using R3;

/// <summary>Remembers that members of the clan have given the player cards which the server still has to hand out.</summary>
public interface INewCardDonateEvent
{
    ReadOnlyReactiveProperty<bool> Value { get; }

    void Clear();
}
