namespace Vorn.Tiel.Platform.Audio.Synthesis;

using System;
using System.Buffers;
using System.Runtime.InteropServices;

/// <summary>Silence to write a tune into. It is given back at once, where the collector would keep its place for minutes.</summary>
internal sealed unsafe class OutsideMemory(int length) : MemoryManager<float>
{
    private void* first = NativeMemory.AllocZeroed((nuint)length, sizeof(float));

    public override Span<float> GetSpan() => new(first, first is null ? 0 : length);

    public override MemoryHandle Pin(int elementIndex = 0) => new((float*)first + elementIndex);

    public override void Unpin() { }

    protected override void Dispose(bool disposing)
    {
        NativeMemory.Free(first);
        first = null;
    }
}
