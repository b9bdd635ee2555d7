namespace Vorn.Tiel.ApiServerResponseMap;

public sealed partial class RMCoin
{
    public sealed partial class Body
    {
        public int Total => free.Value + paid.Value;
    }
}
