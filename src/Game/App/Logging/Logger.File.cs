using System.Text;

namespace Quillmarsh.Game;

public static partial class Logger
{
    private static string _path = "";
    private static StreamWriter? _log;

    /// <summary>Starts a new "app.log" in the data folder and keeps the previous run's beside it.</summary>
    public static void Open(string dataFolder)
    {
        Close();
        Engine.Log.Written -= FromEngine;
        Engine.Log.Written += FromEngine;
        _path = Path.Combine(dataFolder, "app.log");
        try
        {
            Directory.CreateDirectory(dataFolder);
            if (File.Exists(_path)) File.Move(_path, _path + ".1", overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Report("could not keep the previous log. ", e);
        }
        try
        {
            var encoding = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false);
            _log = new StreamWriter(_path, append: false, encoding) { AutoFlush = true, NewLine = "\n" };
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Report("could not create the log. ", e);
        }
    }

    /// <summary>Ends the log file; later lines reach only the callback.</summary>
    public static void Close()
    {
        lock (_lock)
        {
            _log?.Dispose();
            _log = null;
        }
    }

    /// <summary>Appends one line to the file, which is complete up to that line even when the game is killed.</summary>
    public static void LogToFile(string message)
    {
        try
        {
            // other threads write here too: their exceptions are logged just before the process ends
            lock (_lock) _log?.WriteLine(message);
        }
        catch (IOException e)
        {
            Report("disk-write error. ", e);
        }
    }

    private static void Report(string problem, Exception e) =>
        _handleLogCallback?.Invoke("Logger.LogToFile: " + problem + e.Message, "", LogType.Warning);
}
