using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Wrenfold.Engine;

/// <summary>The facts of a computer with a desktop.</summary>
public sealed class DesktopFacts : IDeviceFacts
{
    bool keepsAwake;

    public Platform Platform => Platform.Desktop;
    public int SystemLevel => -1;
    public string SystemName => RuntimeInformation.OSDescription;
    public string Model => Environment.MachineName;

    public string UniqueId =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{Environment.MachineName}/{Environment.UserName}")).AsSpan(0, 16));

    public int MemoryMb => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    public int FreeStorageMb => (int)Math.Min(int.MaxValue, new DriveInfo(Folders.Own).AvailableFreeSpace >> 20);

    public Language Language
    {
        get
        {
            foreach (var name in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
                if (Environment.GetEnvironmentVariable(name) is { Length: > 0 } code && Languages.FromCode(code) is var language and not Language.Unknown)
                    return language;
            return Languages.FromCode(SystemLocale()) is var other and not Language.Unknown ? other : Language.English;
        }
    }

    public Reachability Reachability => NetworkInterface.GetIsNetworkAvailable() ? Reachability.Local : Reachability.None;

    public string AppIdentifier => $"com.lanterby.{Folders.App}";

#if DEBUG
    public bool IsDebugBuild => true;
#else
    public bool IsDebugBuild => false;
#endif

    public bool KeepsAwake
    {
        get => keepsAwake;
        set
        {
            keepsAwake = value;
            if ((SDL.SDL3.SDL_WasInit(SDL.SDL_InitFlags.SDL_INIT_VIDEO) & SDL.SDL_InitFlags.SDL_INIT_VIDEO) == 0) return;
            if (value) SDL.SDL3.SDL_DisableScreenSaver();
            else SDL.SDL3.SDL_EnableScreenSaver();
        }
    }

    /// <summary>Whether the app asked to end. The program's loop looks at it after each frame.</summary>
    public bool WantsToQuit { get; private set; }

    public bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https")) return false;
        try
        {
            using var opened = Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Exception error)
        {
            Log.Warning($"Cannot open {address}: {error.Message}");
            return false;
        }
    }

    public void Quit() => WantsToQuit = true;

    static unsafe string SystemLocale()
    {
        int count;
        var locales = SDL.SDL3.SDL_GetPreferredLocales(&count);
        if (locales == null) return "";
        var code = count == 0 ? "" : $"{Marshal.PtrToStringUTF8((nint)locales[0]->language)}-{Marshal.PtrToStringUTF8((nint)locales[0]->country)}";
        SDL.SDL3.SDL_free(locales);
        return code;
    }
}
