/*
 * Opens a console for administrators and reports where it listens. SetupRemoteConsole, run as a
 * routine, waits, lets StartRemoteConsole try ports, then prints the address; a console that
 * already exists is kept and only reported. Both share _consolePort, which holds the port chosen
 * last.
 */
using System.Collections;
using System.Net;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class Brain
{
    private const int FIRST_CONSOLE_PORT = 55000;
    /// <summary>
    /// Random picks run from 55000 to 55999, as Next leaves out its upper bound.
    /// </summary>
    private const int CONSOLE_PORTS = 1000;
    private const int CONSOLE_TRIES = 10;

    private int _consolePort = FIRST_CONSOLE_PORT;

    /// <summary>Starts an administrator's console, unless it runs, and tells the terminal its address.</summary>
    public IEnumerator SetupRemoteConsole(float delay)
    {
        if (delay > 0 && !RemoteConsole.instance.Exists())
            yield return Wait.Seconds(delay);
        // Asked again after the wait, during which another call may have started one.
        if (!RemoteConsole.instance.Exists() && !_fakeBrain && DataPersister.IsAdmin)
            StartRemoteConsole();
        if (RemoteConsole.instance.OrNull()?.Address is not { } address)
            yield break;
        Console.WriteLine($"{RemoteConsole.NAME}: {address}");
        var lookUp = Background.Run(HelperMethods.GetLocalIPAddress);
        yield return Wait.Until(() => lookUp.IsCompleted);
        Logger.Log($"{RemoteConsole.NAME}: port {_consolePort}, on {IPAddress.Loopback} only. "
            + $"In the network this device is \"{lookUp.Result}\".");
    }

    private void StartRemoteConsole()
    {
        var console = Node.Add<RemoteConsole>();
        for (var tries = 0; tries < CONSOLE_TRIES; tries++)
        {
            if (console.Listen(_consolePort))
            {
                Logger.Log($"{RemoteConsole.NAME} has started.");
                return;
            }
            Logger.LogWarning($"{RemoteConsole.NAME} failed to start on port {_consolePort}; trying a random one.");
            // not the game's dice: two games with one seed would collide again and again
            _consolePort = FIRST_CONSOLE_PORT + Random.Shared.Next(CONSOLE_PORTS);
        }
        Logger.LogWarning($"{RemoteConsole.NAME} failed to start.");
        // Left in place, it would pass for a running console and keep later calls from trying
        // again.
        console.DestroyNow();
    }
}
