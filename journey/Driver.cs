using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using Microsoft.Data.Sqlite;

namespace Cinderhold.Journey;

/// <summary>
/// Runs commands and chapters. The whole state is stored in the folder, so that the next shell command can continue: pictures at
/// the top level, players' data and logs in run/.
/// </summary>
internal sealed class Driver(string folder)
{
    private const string StepPictures = "???-*.png";
    private const string SecondsOfPatience = "90";

    private List<string> _allowedErrors = [];
    private bool _isInChapter;

    public string Folder { get; } = Path.GetFullPath(folder);

    public bool HasUnexpectedErrors { get; private set; }

    private string RunFolder => Path.Combine(Folder, "run");

    private string CurrentFile => Path.Combine(RunFolder, "current");

    private Game Current => File.Exists(CurrentFile)
        ? new Game(RunFolder, File.ReadAllText(CurrentFile))
        : throw new JourneyException("no game was started: begin with \"start\"");

    /// <summary>Ends the games of an earlier run, and deletes their players and pictures.</summary>
    public void Clear()
    {
        ForgetPlayers();
        foreach (string picture in Directory.CreateDirectory(Folder).GetFiles(StepPictures).Select(file => file.FullName))
            if (char.IsAsciiDigit(Path.GetFileName(picture)[0])) File.Delete(picture);
    }

    public void ForgetPlayers()
    {
        KillAll();
        if (File.Exists(CurrentFile)) Directory.Delete(RunFolder, recursive: true);
    }

    public void KillAll()
    {
        foreach (var game in Game.RunningIn(RunFolder)) game.Kill();
    }

    public void Play(Chapter chapter)
    {
        _isInChapter = true;
        foreach (var game in Game.RunningIn(RunFolder)) Ask(game, "patience", SecondsOfPatience);
        foreach (var step in chapter.Steps)
        {
            var clock = Stopwatch.StartNew();
            string name = $"{Directory.GetFiles(Folder, StepPictures).Length + 1:000}-{chapter.Name}-{step.Name}";
            _allowedErrors = step.AllowedErrors;
            foreach (var command in step.Commands) Run(command, name);
            if (Current.IsRunning)
            {
                // Waits, since a new screen may still be fading in.
                Run(["rest", "0.6"]);
                Run(["picture", name]);
            }
            Console.WriteLine($"{name}  {clock.Elapsed.TotalSeconds:0.0} s");
        }
    }

    /// <summary>
    /// Reports exceptions in the log of the services. If a request causes one, the game only receives a refusal, which a step may
    /// not notice.
    /// </summary>
    public void TellExceptionsOfServices()
    {
        string log = Path.Combine(Game.HomeIn(RunFolder), "services/log.txt");
        if (File.Exists(log)) Tell(new Answer([], [.. File.ReadLines(log).Where(line => line.Contains("Exception"))], null));
    }

    public void Run(string[] words)
    {
        switch (words)
        {
            case ["start"]: Start("first", []); break;
            case ["start", var name, .. var arguments]: Start(name, arguments); break;
            case ["use", var name]: File.WriteAllText(CurrentFile, name); break;
            case ["kill"]: Current.Kill(); break;
            case ["kill", "services"]: Game.KillServices(RunFolder); break;
            case ["garble", "saves"]: Game.GarbleSaves(RunFolder); break;
            case ["publish", var text, var newText]: NewerVersion.Publish(Game.PublishedIn(RunFolder), text, newText); break;
            case ["quit"]:
                Ask(Current, words);
                Current.AwaitEnd();
                break;
            case ["end"]: KillAll(); break;
            case ["clear"]: ForgetPlayers(); break;
            case ["load", var name]: Load(name); break;
            case ["chapter", var name]: Play(Chapter.Named(name)); break;
            case ["picture", var name]: Ask(Current, "picture", Path.Combine(Folder, Path.ChangeExtension(name, "png"))); break;
            case ["skip", var seconds] when long.TryParse(seconds, CultureInfo.InvariantCulture, out long skipped):
                Game.PutServicesForward(RunFolder, skipped);
                foreach (var game in Game.RunningIn(RunFolder)) Ask(game, words);
                break;
            default: Ask(Current, words); break;
        }
    }

    private void Run(Chapter.Command command, string step)
    {
        try
        {
            Run(command.Words);
        }
        catch (JourneyException failure)
        {
            if (File.Exists(CurrentFile) && Current.IsRunning)
            {
                Run(["picture", $"{step}-FAILED"]);
                Run(["look"]);
            }
            throw new JourneyException($"{command.Where}: {string.Join(' ', command.Words)}: {failure.Message}");
        }
    }

    private void Start(string name, string[] arguments)
    {
        Directory.CreateDirectory(RunFolder);
        File.WriteAllText(CurrentFile, name);
        Tell(Current.Start(arguments));
        if (_isInChapter) Ask(Current, "patience", SecondsOfPatience);
        if (arguments.Length == 0) Ask(Current, "size", "540", "960");
    }

    /// <summary>Changes the stored players to those of a prepared save. A running game notices nothing until it is started again.</summary>
    private void Load(string save)
    {
        string file = Path.Combine(Game.HomeIn(RunFolder), "services/cinderhold.db");
        using var database = new SqliteConnection($"Data Source={file};Mode=ReadWrite");
        database.Open();
        using var change = database.CreateCommand();
        change.CommandText = $"BEGIN; {File.ReadAllText($"journey/saves/{save}.sql")} COMMIT;";
        change.ExecuteNonQuery();
    }

    private void Ask(Game game, params string[] words)
    {
        var answer = game.Ask(words);
        foreach (string line in answer.Output) Console.WriteLine(line);
        Tell(answer);
    }

    private void Tell(Answer answer)
    {
        foreach (var error in answer.Errors.Where(error => !_allowedErrors.Exists(error.Contains)).CountBy(error => error))
        {
            Console.Error.WriteLine($"LOGGED{(error.Value > 1 ? $" {error.Value} times" : "")}: {error.Key}");
            HasUnexpectedErrors = true;
        }
        if (answer.Failure != null) throw new JourneyException(answer.Failure);
    }
}
