using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Sample;

public enum TokenKind
{
    Number,
    Name,
    Sign,
    End,
}

public readonly record struct Token(TokenKind Kind, string Text, double Number = 0);

public interface INode
{
    double Value(Scope scope);
    INode Simplify() => this;
}

public sealed class Scope(Scope? outer = null)
{
    private readonly Dictionary<string, double> _values = [];
    private readonly Dictionary<string, Func<double[], double>> _functions = new()
    {
        ["max"] = a => a.Max(),
        ["min"] = a => a.Min(),
        ["sqrt"] = a => Math.Sqrt(a[0]),
    };

    public double this[string name]
    {
        get => _values.TryGetValue(name, out double value) ? value : outer?[name] ?? throw new ArgumentException($"no '{name}'");
        set => _values[name] = value;
    }

    public void Define(string name, Func<double[], double> function) => _functions[name] = function;

    public Func<double[], double> Function(string name) =>
        _functions.GetValueOrDefault(name) ?? outer?.Function(name) ?? throw new ArgumentException($"no '{name}()'");
}

public sealed record Constant(double Number) : INode
{
    public double Value(Scope scope) => Number;
    public override string ToString() => Number.ToString();
}

public sealed record Variable(string Name) : INode
{
    public double Value(Scope scope) => scope[Name];
    public override string ToString() => Name;
}

public sealed record Binary(char Sign, INode Left, INode Right) : INode
{
    public double Value(Scope scope)
    {
        double left = Left.Value(scope), right = Right.Value(scope);
        return Sign switch
        {
            '+' => left + right,
            '-' => left - right,
            '*' => left * right,
            '/' when right == 0 => throw new DivideByZeroException(),
            '/' => left / right,
            '^' => Math.Pow(left, right),
            _ => throw new InvalidOperationException($"no sign '{Sign}'"),
        };
    }

    public INode Simplify() => (Sign, Left.Simplify(), Right.Simplify()) switch
    {
        ('*', Constant { Number: 0 }, _) or ('*', _, Constant { Number: 0 }) => new Constant(0),
        ('*', Constant { Number: 1 }, var other) => other,
        ('*' or '/', var other, Constant { Number: 1 }) => other,
        ('+' or '-', var other, Constant { Number: 0 }) => other,
        (_, Constant, Constant) => new Constant(Value(new Scope())),
        var (sign, left, right) => new Binary(sign, left, right),
    };

    public override string ToString() => $"({Left} {Sign} {Right})";
}

public sealed record Call(string Name, IReadOnlyList<INode> Arguments) : INode
{
    public double Value(Scope scope) => scope.Function(Name)([.. Arguments.Select(a => a.Value(scope))]);
    public override string ToString() => $"{Name}({string.Join(", ", Arguments)})";
}

public sealed class Parser
{
    private static readonly Dictionary<char, int> _ranks = new() { ['+'] = 1, ['-'] = 1, ['*'] = 2, ['/'] = 2, ['^'] = 3 };
    private readonly IEnumerator<Token> _tokens;

    private Parser(string text)
    {
        _tokens = Tokens(text).GetEnumerator();
        _tokens.MoveNext();
    }

    private Token Next => _tokens.Current;

    public static INode Parse(string text)
    {
        var parser = new Parser(text);
        var node = parser.Expression(0);
        if (parser.Next.Kind != TokenKind.End) throw new FormatException($"'{parser.Next.Text}' is too much");
        return node;
    }

    private static IEnumerable<Token> Tokens(string text)
    {
        for (int at = 0; at < text.Length;)
        {
            int start = at;
            if (char.IsWhiteSpace(text[at]))
            {
                at++;
            }
            else if (char.IsDigit(text[at]))
            {
                while (at < text.Length && (char.IsDigit(text[at]) || text[at] == '.')) at++;
                yield return new Token(TokenKind.Number, text[start..at], double.Parse(text[start..at]));
            }
            else if (char.IsLetter(text[at]))
            {
                while (at < text.Length && char.IsLetterOrDigit(text[at])) at++;
                yield return new Token(TokenKind.Name, text[start..at]);
            }
            else
            {
                yield return new Token(TokenKind.Sign, text[at++].ToString());
            }
        }
        yield return new Token(TokenKind.End, "the end");
    }

    private INode Expression(int rank)
    {
        var left = Operand();
        while (Next.Kind == TokenKind.Sign && _ranks.TryGetValue(Next.Text[0], out int next) && next > rank)
        {
            char sign = Take().Text[0];
            left = new Binary(sign, left, Expression(sign == '^' ? next - 1 : next));
        }
        return left;
    }

    private INode Operand()
    {
        var token = Take();
        switch (token)
        {
            case { Kind: TokenKind.Number }: return new Constant(token.Number);
            case { Kind: TokenKind.Name, Text: var name } when Next.Text == "(":
                Take();
                var arguments = new List<INode>();
                while (Next.Text != ")")
                {
                    if (arguments.Count > 0) Expect(",");
                    arguments.Add(Expression(0));
                }
                Take();
                return new Call(name, arguments);
            case { Kind: TokenKind.Name }: return new Variable(token.Text);
            case { Text: "-" }: return new Binary('-', new Constant(0), Expression(2));
            case { Text: "(" }:
                var inner = Expression(0);
                Expect(")");
                return inner;
            default: throw new FormatException($"'{token.Text}' is no operand");
        }
    }

    private void Expect(string sign)
    {
        if (Take().Text != sign) throw new FormatException($"'{sign}' was expected");
    }

    private Token Take()
    {
        var token = Next;
        _tokens.MoveNext();
        return token;
    }
}

/// <summary>Evaluates a small language, with a tokenizer and a syntax tree.</summary>
public static class Calculator
{
    public static string Results()
    {
        var scope = new Scope { ["x"] = 4, ["wood"] = 2.5 };
        scope.Define("twice", a => a.Sum() * 2);
        var inner = new Scope(scope) { ["x"] = 5 };
        var results = new List<string>();
        foreach (string text in (string[])["1 + 2 * 3", "2 ^ 3 ^ 2", "(1 + 2) * -x", "max(x, 3, wood * 2) / 2",
            "twice(1, 2, sqrt(16))", "10 / (x - 4)", "y + 1", "1 +", "2 3", "none(1)"])
        {
            try
            {
                var node = Parser.Parse(text);
                results.Add($"{node} = {node.Value(scope):0.###} or {node.Value(inner):0.###}");
            }
            catch (Exception e) when (e is FormatException or ArgumentException or ArithmeticException)
            {
                results.Add($"{text}: {e.GetType().Name} {e.Message}");
            }
        }
        return string.Join("\n", results);
    }

    public static string Simpler() => string.Join("\n", new[] { "x * 1 + 0", "0 * (x + 2)", "2 * 3 + x", "(x + 0) / 1 - y * (2 - 2)", "1 * (1 * (1 * z))" }
        .Select(t => Parser.Parse(t)).Select(n => $"{n} -> {n.Simplify()} {n.Simplify() == n.Simplify()}"));
}
