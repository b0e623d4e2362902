using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Wrenfold.Engine;

/// <summary>Plays on the system's usual sound device, which asks for more sound from a thread of its own.</summary>
public sealed unsafe class DeviceSoundOutput : SoundOutput
{
    static bool saidSo;

    readonly GCHandle self;
    SDL_AudioStream* stream;

    DeviceSoundOutput() => self = GCHandle.Alloc(this);

    /// <summary>Null where there is no sound device; the first time, standard error tells why.</summary>
    public static DeviceSoundOutput? Open()
    {
        HushLibrary();
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            var output = new DeviceSoundOutput();
            var form = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SoundMixer.Rate };
            output.stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &form, &Fill, GCHandle.ToIntPtr(output.self));
            if (output.stream != null)
            {
                SDL_ResumeAudioStreamDevice(output.stream);
                return output;
            }
            output.self.Free();
        }
        if (!saidSo) Console.Error.WriteLine($"There is no sound: {SDL_GetError()}");
        saidSo = true;
        return null;
    }

    protected internal override void Pause(bool paused)
    {
        if (paused) SDL_PauseAudioStreamDevice(stream);
        else SDL_ResumeAudioStreamDevice(stream);
    }

    public override void Dispose()
    {
        if (stream == null) return;
        // Returns only when no more sound is asked for.
        SDL_DestroyAudioStream(stream);
        stream = null;
        self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>The sound library of Linux would write every step of its search for a device to standard error.</summary>
    static void HushLibrary()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetErrorHandler(&Ignore);
        }
        catch (DllNotFoundException)
        {
            // Then the sound goes another way, or there is none.
        }
    }

    [DllImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    static extern int SetErrorHandler(delegate* unmanaged[Cdecl]<void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint self, SDL_AudioStream* stream, int missing, int total)
    {
        var output = (DeviceSoundOutput)GCHandle.FromIntPtr(self).Target!;
        while (missing > 0)
        {
            var chunk = MemoryMarshal.AsBytes(output.Mixer.Next());
            fixed (byte* bytes = chunk) SDL_PutAudioStreamData(stream, (nint)bytes, chunk.Length);
            missing -= chunk.Length;
        }
    }
}
