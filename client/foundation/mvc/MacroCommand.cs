using System;
using System.Collections.Generic;
using Ketch.Interfaces;

namespace Ketch.Patterns;

/// <summary>Runs other commands one after the other, each once.</summary>
public class MacroCommand : Notifier, ICommand
{
    private readonly List<Type> m_subCommands = [];

    public MacroCommand() => InitializeMacroCommand();

    public virtual void Execute(INotification notification)
    {
        while (m_subCommands.Count > 0)
        {
            if (Activator.CreateInstance(m_subCommands[0]) is ICommand command) command.Execute(notification);
            m_subCommands.RemoveAt(0);
        }
    }

    /// <summary>For derived commands to add their parts.</summary>
    protected virtual void InitializeMacroCommand()
    {
    }

    protected void AddSubCommand(Type commandType) => m_subCommands.Add(commandType);
}
