namespace Vorn.Tiel.Model;

public interface ILoginPass1Model : ILoginPassModelBase;
