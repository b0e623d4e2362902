using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Wrenfold.Tests;

/// <summary>Takes from this thread the right to write in a folder, even where tests may do anything.</summary>
sealed class NoRights : IDisposable
{
    const int Nobody = 65534;

    readonly string folder;

    public NoRights(string folder)
    {
        this.folder = folder;
        ChangeMode("a+rX,a-w");
        if (Environment.IsPrivilegedProcess) ActAs(Nobody);
    }

    public void Dispose()
    {
        if (Environment.IsPrivilegedProcess) ActAs(0);
        ChangeMode("u+w");
    }

    void ChangeMode(string mode)
    {
        using var change = Process.Start("chmod", ["-R", mode, folder]);
        change.WaitForExit();
    }

    [DllImport("libc", EntryPoint = "setfsuid")]
    static extern int ActAs(int user);
}
