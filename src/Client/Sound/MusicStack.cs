namespace Vorn.Tiel.FX;

using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Tiel.Platform.Audio;
using Vorn.Tiel.Platform.Audio.Synthesis;

/// <summary>All wishes for music. The most important one is heard, the latest among equals; the others wait at their place.</summary>
internal sealed class MusicStack(AudioDevice device, SoundLibrary library)
{
    private readonly List<MusicRequest> requests = []; // the most important one comes last

    public MusicRequest? Heard { get; private set; }

    public bool IsOn
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    public MusicRequest Add(string name, int priority, float fadeSeconds)
    {
        var request = new MusicRequest(this, priority, fadeSeconds);
        requests.Insert(requests.FindLastIndex(r => r.Priority <= priority) + 1, request);
        Load(request, name).FireAndForget();
        return request;
    }

    public void Remove(MusicRequest request)
    {
        if (!requests.Remove(request))
            return;

        request.Stop();
        if (Heard == request)
            Heard = null;
        Refresh();
    }

    public void Clear()
    {
        requests.Clear();
        Heard = null;
    }

    /// <summary>What is heard goes on until the new tune is made.</summary>
    private async Task Load(MusicRequest request, string name)
    {
        request.Tune = await library.GetAsync(name);
        Refresh();
    }

    private void Refresh()
    {
        var next = IsOn ? requests.FindLast(r => r.Tune != null) : null;
        if (next == Heard)
            return;

        Heard?.Pause();
        Heard = next;
        Heard?.Resume(device);
    }
}
