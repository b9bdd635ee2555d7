using Vorn.Tiel;

[assembly: AssemblyFixture(typeof(TestConsole))]

namespace Vorn.Tiel;

using System;
using System.IO;
using System.Text;

/// <summary>Keeps what tests log out of the console: it belongs to the result of the test, and is shown when that fails.</summary>
public sealed class TestConsole : TextWriter
{
    private readonly TextWriter output = Console.Out;
    private readonly TextWriter error = Console.Error;

    public TestConsole()
    {
        Console.SetOut(this);
        Console.SetError(this);
    }

    public override Encoding Encoding => Encoding.UTF8;

    public override void Write(char value) => Write(value.ToString());

    public override void WriteLine(string? value) => Write(value + Environment.NewLine);

    public override void Write(string? value)
    {
        try
        {
            TestContext.Current.TestOutputHelper?.Write(value ?? "");
        }
        catch (InvalidOperationException) { } // something that a test left running
    }

    protected override void Dispose(bool disposing)
    {
        Console.SetOut(output);
        Console.SetError(error);
        base.Dispose(disposing);
    }
}
